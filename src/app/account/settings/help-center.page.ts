/*
 * Lists the help questions in pages of 15 and opens the article of the one that is tapped. A
 * PagedList holds the rows and fetches each page through MyService, and the list end below them
 * asks for the next. An effect on the viewer starts the list over, and this is also what brings
 * the first page.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { HelpArticle } from '../../../api/user';
import { succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { MyService } from '../../shared/offered/my.service';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { PageHeader } from '../../shared/page-header/page-header';

/** Some platforms keep their articles for companies: to others there are none. */
const NOT_FOR_INDIVIDUALS = 'gateway_listaccess_personal_busi';

/** The questions that users ask, each with its article. */
@Component({
  selector: 'app-help-center',
  imports: [IonContent, IonIcon, ListEnd, PageHeader],
  template: `
    <app-page-header title="帮助中心" backTo="/my-setting/setting-list" />
    <ion-content>
      @if (articles.rows.length) {
        <div class="form">
          @for (article of articles.rows; track article.helpId) {
            <button class="field" (click)="pages.open('/my-setting/help-detail', { helpId: article.helpId })">
              <span>{{ article.questionTitle }}</span><ion-icon name="chevron-forward" />
            </button>
          }
        </div>
      }
      <app-list-end [list]="articles" empty="暂无帮助内容" (next)="articles.next()" />
    </ion-content>
  `,
})
export default class HelpCenterPage {
  private readonly my = inject(MyService);
  protected readonly pages = inject(Pages);
  protected readonly articles = new PagedList<HelpArticle>(15, async (pageNum, pageSize) => {
    const reply = await this.my.queryHelpCenterList(pageNum, pageSize);
    // This one refusal becomes a successful page without rows, so the list gets an empty result
    // instead of a failure. Any other refusal passes through unchanged.
    return !reply.success && reply.data.errorCode === NOT_FOR_INDIVIDUALS ? succeeded([]) : reply;
  });

  constructor() {
    addIcons({ chevronForward });
    const { viewer } = inject(HttpUtil);
    // Whoever signs in may get to see others.
    effect(() => {
      // Called only to make the effect depend on the viewer: it runs once at the start and again
      // whenever the viewer changes.
      viewer();
      // Signals that restart reads must not become dependencies, or the list's own changes could
      // set the effect off again.
      untracked(() => void this.articles.restart());
    });
  }
}
