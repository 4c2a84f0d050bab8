/*
 * Draws the middle of a publication in up to three sections, each left out when it has nothing to
 * show. Target rows belong to demands and sessions to activities, so isDemand empties one or the
 * other. The section between them holds a button for an outside address and below it the marked-up
 * body or, failing that, the plain infoContent.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { ActivityScene, InfoItem } from '../../../../api/infomanage';
import { openInApp } from '../../../phone/in-app-browser';
import { bodyMarkup } from '../../../shared/publications/body/content-blocks';
import { PublicationBody } from '../../../shared/publications/body/publication-body';
import { readJson } from '../../../shared/text/json';
import { hasSessions } from '../../publishing/activity/activity-kinds';
import { isNotice } from './enrolling';
import { targetRows, targetTitle } from './target';

/** What a publication says: whom a demand looks for, the body or the web page in its place, and an activity's sessions. */
@Component({
  selector: 'app-publication-content',
  imports: [IonIcon, PublicationBody],
  template: `
    @let publication = info();
    @if (target().length) {
      <section>
        @if (!isNotice(publication)) {
          <h2>{{ targetTitle(publication) }} <small>TARGET</small></h2>
        }
        <dl>
          @for (row of target(); track row.label) {
            <dt>{{ row.label }}</dt>
            <dd>{{ row.value }}</dd>
          }
        </dl>
      </section>
    }
    @if (body() || publication.infoUrl || publication.infoContent) {
      <section>
        @if (isDemand() && !isNotice(publication)) {
          <h2>需求详情 <small>DEMAND</small></h2>
        }
        @if (publication.infoUrl; as address) {
          <button type="button" class="outside" (click)="previewUrl(address)">
            点击查看内容详情 <ion-icon name="chevron-forward" />
          </button>
        }
        @if (body()) {
          <app-publication-body [html]="body()" />
        } @else if (publication.infoContent) {
          <p class="plain">{{ publication.infoContent }}</p>
        }
      </section>
    }
    @if (scenes().length) {
      <section>
        <h2>场次 <small>SESSION</small></h2>
        @for (scene of scenes(); track $index) {
          <div class="scene">
            <b>{{ scene.scene_desc }}</b>
            <span class="asides">地址：{{ scene.scene_add }}</span>
            <span class="asides">{{ scene.startDate }}--{{ scene.endDate }}</span>
          </div>
        }
      </section>
    }
  `,
  styleUrl: './detail.scss',
})
export class PublicationContent {
  readonly info = input.required<InfoItem>();
  /**
   * Written as a bare attribute it counts as true, while the text "false" counts as false.
   */
  readonly isDemand = input(false, { transform: booleanAttribute });

  /**
   * Templates reach only members of the class, so the imported function is held in one.
   */
  protected readonly isNotice = isNotice;
  protected readonly target = computed(() => (this.isDemand() ? targetRows(this.info()) : []));
  protected readonly targetTitle = targetTitle;
  /**
   * When this comes out empty, the template falls back to infoContent as plain text.
   */
  protected readonly body = computed(() => bodyMarkup(this.info()));
  protected readonly scenes = computed(() => {
    const { secondType, sceneInfo } = this.info();
    // sceneInfo is JSON text, read only for the kinds that hold sessions.
    const scenes = hasSessions(secondType) ? readJson<ActivityScene[]>(sceneInfo) : [];
    // The type given to readJson is a promise and no check: the text may hold something other than
    // a list, which the template couldn't loop over.
    return !this.isDemand() && Array.isArray(scenes) ? scenes : [];
  });

  constructor() {
    addIcons({ chevronForward });
  }

  /** Publishers may write any address, also without its "http://": only those of web pages are opened. */
  protected previewUrl(address: string): void {
    const isWhole = /^\s*([a-z]+:|\/)/i.test(address);
    // This link is never put on the page. It only lets the browser parse the address, which gives
    // one that begins with a slash its protocol and makes it absolute.
    const link = document.createElement('a');
    link.href = isWhole ? address : `http://${address.trim()}`;
    // Without a protocol when it can't be read.
    const { protocol, href } = link;
    // The parsed protocol is tested rather than the text, as the browser has by then lowered its
    // case and dropped leading spaces. For another scheme, such as "tel:", a tap does nothing.
    if (/^https?:$/.test(protocol)) void openInApp(href);
  }
}
