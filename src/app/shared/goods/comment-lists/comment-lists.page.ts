/*
 * Lists the evaluations of one item, loaded in pages of ten. The loading starts on init, a tapped
 * picture is passed on to be enlarged, and closing depends on whether the page stands in a modal.
 */
import { Component, ElementRef, inject, input, NgModule, type OnInit } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { Evaluation } from '../../../../api/order';
import { HttpUtil } from '../../../core/http-util';
import { modalCloser } from '../../../core/modal-closer';
import { Pages } from '../../../core/pages';
import { ListEnd } from '../../lists/list-end';
import { PagedList } from '../../lists/paged-list';
import { CommonUtil } from '../../common-util';
import { PageHeader } from '../../page-header/page-header';
import { EvaluationCard } from './evaluation-card';

/** All evaluations of an item; detail pages open it as a modal with the item's id. */
@Component({
  selector: 'app-comment-lists',
  imports: [EvaluationCard, IonContent, ListEnd, PageHeader],
  templateUrl: './comment-lists.page.html',
})
export default class CommentListsPage implements OnInit {
  readonly itemId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly closeModal = modalCloser();
  private readonly common = inject(CommonUtil);
  private readonly pages = inject(Pages);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * The loader reads the id at each call. Reading it here once would miss it, as inputs aren't set
   * yet while fields are initialized.
   */
  protected readonly evaluations = new PagedList<Evaluation>(10, (pageNum, pageSize) =>
    this.http.getData('order/addition/queryitemevaluationarray', { itemId: this.itemId() ?? '', pageNum, pageSize }),
  );

  ngOnInit(): void {
    void this.evaluations.restart();
  }

  /**
   * The selector relies on the class `pictures` in the template of EvaluationCard; both have to
   * change together.
   */
  protected show(picture: HTMLImageElement): void {
    void this.common.photoSwipe('app-comment-lists .pictures img', picture);
  }

  /**
   * Decided at the tap, by where the element stands: within an `ion-modal` that is closed,
   * otherwise the page goes back.
   */
  protected close(): void {
    if (this.element.closest('ion-modal')) this.closeModal({ dismissed: false });
    else void this.pages.back();
  }
}

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CommentListsPage }])] })
export class CommentListsPageModule {}
