import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { Flag } from '../../../api/call';
import type { CaredType, Collectable, Followable } from '../../../api/commons';
import type { Studio } from '../../../api/company';
import { CompanyType } from '../../../api/user';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { failureOf, reasonOf } from '../../core/reason-of';

/** The fields of an offer that its collection keeps. */
export interface CollectableGoods {
  itemId: string;
  companyId?: string;
  productName?: string;
  sendCycle?: unknown;
  briefPath?: string | null;
  passDate?: unknown;
  showPrice?: unknown;
  priceMode?: unknown;
  minAmount?: unknown;
  isCollection?: Flag;
}

/** A question before something is taken back, with its two buttons in the order shown. */
export interface Question {
  header: string;
  message?: string;
  buttons: [string, string];
}

/** Draws a heart or a star as it will be, as soon as that is asked of the platform: the tap's own answer comes later. */
type Show = (isOn: boolean) => void;

const STOP_COLLECTING = '取消收藏';
const STOP_FOLLOWING = '取消关注';

/** What goods and suppliers ask; publications ask otherwise. */
export const collectionQuestion: Question = { header: '是否取消?', buttons: [STOP_COLLECTING, '容朕想想'] };
export const publicationQuestion: Question = {
  header: '提示',
  message: '是否取消?',
  buttons: ['不取消', STOP_COLLECTING],
};

export const collectableGoods = (row: CollectableGoods): Collectable => ({
  beColId: row.itemId,
  companyId: row.companyId,
  collectionType: '1',
  targetUrl: 'ProductDetailComponent',
  remarks: {
    productName: row.productName,
    sendCycle: row.sendCycle,
    picturePath: row.briefPath?.split('?')[0],
    date: row.passDate,
    showPrice: row.showPrice,
    priceMode: row.priceMode,
    minAmount: row.minAmount,
  },
});

const CALLED_SHE: CaredType[] = [CompanyType.BRAND, CompanyType.STUDIO];

/** A design studio as those see it who follow it. */
export const followableStudio = ({ studioId, companyName, studioDesc, logoPath }: Studio): Followable => ({
  caredId: studioId,
  caredType: CompanyType.STUDIO,
  caredName: companyName,
  caredDesc: studioDesc,
  caredPicture: logoPath,
});

/** Collects goods, publications and suppliers, and follows companies, for the signed-in user. */
@Injectable({ providedIn: 'root' })
export class CollectAndFollow {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  /** Ids whose change is under way: a second tap on a heart waits for the first. */
  private readonly busy = new Set<string>();
  /** What the user has collected or given up, wherever he did: lists that show it follow. */
  readonly changes = new Subject<{ id: string; isOn: boolean }>();

  collect(thing: Collectable, collected: boolean): Promise<ApiResult<unknown>> {
    return this.http.getData('commons/collection/docollection', {
      userId: this.userId,
      ...thing,
      collectionState: collected ? '1' : '0',
    });
  }

  /** Undefined when it can't be told, as with `isFollowed`. */
  async isCollected(beColId: string): Promise<boolean | undefined> {
    const { success, data } = await this.http.getData('commons/collection/iscollection', {
      userId: this.userId,
      beColId,
    });
    // "0" where he hasn't; where he has, it may be anything else.
    return success ? Number(data) !== 0 : undefined;
  }

  /** A tap on the heart of a goods card. Resolves with what holds now: unchanged when signed out or refused. */
  async tapHeart(row: CollectableGoods, show?: Show): Promise<boolean> {
    const collected = isSet(row.isCollection);
    return this.change(row.itemId, collected, async () => {
      show?.(!collected);
      return (await this.collect(collectableGoods(row), !collected)).success;
    });
  }

  /** A tap on the collect button of a detail page: asks before it takes back, and tells how it went. */
  async tapCollect(
    thing: Collectable,
    collected: boolean,
    question = collectionQuestion,
    show?: Show,
  ): Promise<boolean> {
    return this.change(thing.beColId, collected, async () => {
      if (collected && !(await this.agrees(question, STOP_COLLECTING))) return false;
      show?.(!collected);
      const reply = await this.collect(thing, !collected);
      const done = collected ? '取消' : '收藏';
      void this.dialogs.showToast(reply.success ? `${done}成功！` : reasonOf(reply, `${done}失败！`));
      return reply.success;
    });
  }

  follow({ caredId, caredType, ...company }: Followable, followed: boolean): Promise<ApiResult<unknown>> {
    const userId = this.userId;
    const shown = followed ? company : {};
    const concernState = followed ? 1 : 0;
    return this.http.getData('commons/concern/doconcern', { userId, caredId, caredType, concernState, ...shown });
  }

  async isFollowed({ caredId, caredType }: Followable): Promise<boolean | undefined> {
    const params = { userId: this.userId, caredType, caredId };
    const { success, data } = await this.http.getData('commons/concern/getuserconcern', params);
    return success ? Number(data[0]?.concernState) === 1 : undefined;
  }

  /**
   * A tap on the follow button of a company: asks before it stops, and tells how it went. Brands and studios are "she"
   * but where pages are `plain`.
   */
  async tapFollow(company: Followable, followed: boolean, plain = false, show?: Show): Promise<boolean> {
    return this.change(company.caredId, followed, async () => {
      const her = !plain && CALLED_SHE.includes(Number(company.caredType));
      const question: Question = {
        header: her ? '是否取消?' : '温馨提示',
        message: '取消关注后将接收不到ta的最新动态，确定取消吗！',
        buttons: ['容我想想', STOP_FOLLOWING],
      };
      if (followed && !(await this.agrees(question, STOP_FOLLOWING))) return false;
      show?.(!followed);
      const reply = await this.follow(company, !followed);
      const done = followed
        ? '已经取消成功，无法在动态中查看TA的动态'
        : `已经关注成功，可以在动态中,查看${her ? '她' : 'TA'}的动态`;
      const failed = '不好意思,失败了';
      void this.dialogs.showToast(reply.success ? done : her ? reasonOf(reply, failed) : failureOf(reply, failed));
      return reply.success;
    });
  }

  private get userId(): string {
    return this.http.getUserAccess()?.userId ?? '';
  }

  /** Runs a change that needs a signed-in user, one at a time for each thing. */
  private async change(id: string, before: boolean, run: () => Promise<boolean>): Promise<boolean> {
    if (this.busy.has(id) || !this.http.loginAlert()) return before;
    this.busy.add(id);
    try {
      if (!(await run())) return before;
      this.changes.next({ id, isOn: !before });
      return !before;
    } finally {
      this.busy.delete(id);
    }
  }

  private async agrees({ buttons, ...texts }: Question, yes: string): Promise<boolean> {
    const alert = await this.dialogs.alert({
      ...texts,
      short: true,
      buttons: buttons.map((text) => ({ text, role: text === yes ? 'yes' : 'cancel' })),
    });
    return (await alert.onDidDismiss()).role === 'yes';
  }
}
