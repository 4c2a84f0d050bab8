import { Directive, inject, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { Dialogs } from '../core/dialogs';
import { Pages } from '../core/pages';

/** A page that a form opens over itself to have something chosen. It may also stand by itself, and then just closes. */
@Directive()
export abstract class Chooser<Result extends object> {
  protected readonly pages = inject(Pages);
  private readonly modals = inject(ModalController);

  /** Hands over what is chosen; without it the form keeps what it has. */
  protected async close(result?: Result): Promise<void> {
    const isOverForm = await this.modals.getTop();
    if (isOverForm) await this.modals.dismiss({ dismissed: !!result, ...result });
    else await this.pages.back('/productManage/productSearchPage');
  }
}

/** Opens such a page over a form. Nothing when the user has left it without a choice. */
export async function chosenFrom<Result extends object>(
  dialogs: Dialogs,
  component: Type<Chooser<Result>>,
  componentProps: object,
): Promise<Result | undefined> {
  const modal = await dialogs.modal({ component, componentProps, cssClass: 'my-custom-class' });
  // A quick choice closes it as it comes up: it begins to close before anybody could hear of that.
  const { data } = (await modal?.onDidDismiss<Result & { dismissed: boolean }>()) ?? {};
  return data?.dismissed ? data : undefined;
}
