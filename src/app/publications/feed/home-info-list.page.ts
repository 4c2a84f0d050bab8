/*
 * Lists publications and narrows them to the class picked in a bar. The list loads at once without
 * a class while the classes are fetched from a server constant. When they arrive, the first is
 * chosen as if it had been tapped, provided it has a code, and the list starts over. First load,
 * choice and refresh all go through restart, which reads classCode, so the code has to be set
 * before.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { ServerConstants } from '../../core/server-constants';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { ScollSeleteBarComponent } from '../../shared/widgets/scoll-selete-bar';
import { PublicationOpener } from './publication-opener';
import { publicationsList } from './publications-list';
import { InfoRow } from './rows/info-row';

interface ClassTerm {
  classCode: string;
  className: string;
}

/** Publications by clothing line, for a square of the home tab. */
@Component({
  selector: 'app-information',
  imports: [
    BackToTop,
    InfoRow,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    PageHeader,
    ScollSeleteBarComponent,
  ],
  template: `
    <app-page-header title="资讯">
      @if (terms().length > 1) {
        <scoll-selete-bar [typeList]="names()" [activeText]="names()[0]" (getType)="choiceClassType($event)" />
      }
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)"><ion-refresher-content /></ion-refresher>
      <div class="feed">
        @for (info of informationList.rows; track info.infoId) {
          <button appInfoRow [info]="info" (click)="opener.open(info)"></button>
        }
      </div>
      <app-list-end [list]="informationList" (next)="informationList.next()" />
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
  styleUrl: './rows/feed.scss',
})
export default class HomeInfoListPage {
  private readonly constants = inject(ServerConstants);
  protected readonly opener = inject(PublicationOpener);
  private readonly content = viewChild.required(IonContent);

  protected readonly informationList = publicationsList();
  protected readonly terms = signal<ClassTerm[]>([]);
  protected readonly names = signal<string[]>([]);
  /**
   * Kept outside the list so that pulling to refresh loads the same class again.
   */
  private classCode = '';

  constructor() {
    // Neither call waits for the other: rows can show before the classes are known, and a list
    // without classes still works.
    void this.restart();
    void this.getBanner();
  }

  protected choiceClassType(name: string): void {
    // The bar hands back only a name, which is looked up by its position. So names and terms have
    // to keep the same order, names should differ, and the name has to be one of them, as there is
    // no term at -1.
    this.classCode = this.terms()[this.names().indexOf(name)].classCode;
    this.informationList.clear();
    void this.content().scrollToTop();
    void this.restart();
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // Awaited so that the refresher is told to finish only after the restart has ended.
    await this.restart();
    void target.complete();
  }

  /** Learns the classes, and narrows the list to the first of them. Without any there is no bar. */
  private async getBanner(): Promise<void> {
    const pages = await this.constants.json<{ homeInfoList?: { searchTerm?: ClassTerm[] } }>(
      'MARKETING_SECENDPAGE_PAGEINFO_CONSTANT',
    );
    const terms = pages?.homeInfoList?.searchTerm;
    // The type given to json checks nothing at run time, so the value itself is tested. Without a
    // filled list the page stays as first loaded, with all classes together.
    if (!Array.isArray(terms) || !terms.length) return;
    // Both signals are filled before choiceClassType is called below, since it finds the code
    // through them.
    this.terms.set(terms);
    this.names.set(terms.map(({ className }) => className));
    // A first class without a code needs no second load, because the constructor has already
    // started the list without one.
    if (terms[0].classCode) this.choiceClassType(terms[0].className);
  }

  private restart(): Promise<unknown> {
    return this.informationList.restart({ threeType: this.classCode });
  }
}
