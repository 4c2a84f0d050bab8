/*
 * Edits an album in one form and sends it as a draft, for checking, or as a change to what is
 * published. A stored album arrives through EditedAlbum, whose callback fills the form and the
 * programs; the programs stay outside the form and are joined to it again in toSend. Content,
 * programs and charges are edited on pages of their own. The first two need the id of a stored
 * album, so saveFirst runs before they open. Successful saves mark the form pristine, which is
 * what the guard on unsaved input looks at.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import {
  AlbumClass,
  type AlbumForm,
  type AlbumProgram,
  AlbumState,
  AlbumType,
  type ContentAlbum,
  ProgramCharge,
} from '../../../../api/classroom';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { holdsInput } from '../../../core/unsaved-input';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { give, needed, onWheel, picked, type Row, typed } from '../../../shared/forms/rows/row';
import { LoadState } from '../../../shared/loading/load-state';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { takesSavedBlocks } from '../../editor/blocks/saved-blocks';
import { FormPages } from '../../publishing/frame/form-pages';
import { Publishing } from '../../publishing/frame/publishing';
import { reader } from '../../../shared/text/labels';
import { albumClassLabel, isCharged } from '../codes';
import { EditedAlbum } from './edited-album';
import { albumForm, albumProblem, albumToSend, albumValues, contentProblem, draftProblem } from './album-form';

/**
 * One key for two places: it is registered with takesSavedBlocks and sent to the block editor as
 * contentList_history. Both have to use the same one.
 */
const SAVED_BLOCKS = 'album_contentList';
const FORMS = '/company-demand-publish/fashion-classroom-publish-module';

const typeTexts: Record<AlbumType, string> = {
  [AlbumType.SINGLE]: '单条信息内容（不可添加节目）',
  [AlbumType.ALBUM]: '专辑（可添加多个节目）',
};

/** The ways to save the album, and what the user is told then. */
const actions = {
  draft: { done: '保存草稿成功' },
  check: { done: '提交审核成功' },
  update: { done: '保存成功' },
} as const;
/**
 * Follows the keys of actions. A new key also needs a branch in send, where whatever is neither
 * draft nor check goes out as an edit of a published album.
 */
type Action = keyof typeof actions;

/** Where a company writes an album for the classroom, or a single content: a new one, or one that is stored already. */
@Component({
  selector: 'app-fashion-classroom-publish',
  imports: [FormRows, IonContent, LoadState, OpenedRow, PageHeader],
  templateUrl: './fashion-classroom-publish.page.html',
  styleUrl: './form.scss',
})
export default class FashionClassroomPublishPage {
  readonly albumId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly formPages = inject(FormPages);
  private readonly publishing = inject(Publishing);

  /**
   * Stands before rows because field initialisers run in order, and the rows read these controls
   * at once. The same holds for formPages above.
   */
  protected readonly form = albumForm();
  /** The rows that need no stored album. */
  protected readonly rows: Row<void>[] = [
    needed(
      onWheel('类型', this.form.controls.albumType, {
        options: [AlbumType.SINGLE, AlbumType.ALBUM],
        labelOf: reader(typeTexts, ''),
      }),
    ),
    needed(
      onWheel('分类', this.form.controls.albumClass, {
        options: [AlbumClass.TRAINING, AlbumClass.KNOWLEDGE],
        labelOf: albumClassLabel,
      }),
    ),
    needed(typed('内容标题', this.form.controls.albumName)),
    needed(picked('头图/封面', this.form.controls.coverPicture, this.formPages.albumCover)),
    picked('一句话介绍（选填）', this.form.controls.albumAbstract, {
      hint: '请填写',
      // An empty text stays empty; a longer one is represented by a short note and not by its own
      // words.
      words: (text) => text && '已填写',
      fill: (text) => this.formPages.text('一句话介绍', 'albumAbstract', text),
    }),
  ];
  /**
   * The callback uses programs and programTotal, which are initialised further down, so it must
   * not run while EditedAlbum is being constructed.
   */
  protected readonly edited = new EditedAlbum(this.albumId, (album) => {
    this.form.setValue(albumValues(album));
    this.takePrograms(album);
  });
  /**
   * The programs as last received, kept so that saving the album sends them along. The total is
   * held separately because it comes as a number of its own and not from the length of this list.
   */
  private readonly programs = signal<AlbumProgram[]>([]);
  protected readonly programTotal = signal(0);
  /**
   * Set once the page of programs has been opened and kept from then on, so that returning from
   * other pages before that causes no query.
   */
  private hasOpenedPrograms = false;
  /**
   * True for an album whose state is known, since it has been stored before. After a visit to the
   * page of charges it depends on whether a way of charging came back.
   */
  protected readonly isChargeFilled = signal(false);

  private readonly state = computed(() => this.edited.latest()?.albumState);

  constructor() {
    holdsInput(() => this.form.dirty);
    takesSavedBlocks(SAVED_BLOCKS, () => this.form.controls.contentList);
    onShownAgain(() => this.countPrograms());
    effect(() => {
      const state = this.state();
      // No state means that no stored album is known yet: the charges count as open and the type
      // can still be chosen.
      if (state === undefined) return;
      this.isChargeFilled.set(true);
      // The type can be changed while the album is a draft or was refused; in other states it is
      // locked. A disabled control drops out of form.value, which is why checks and requests read
      // getRawValue.
      const isFixed = ![AlbumState.DRAFT, AlbumState.REFUSED].includes(Number(state));
      if (isFixed) this.form.controls.albumType.disable();
    });
  }

  protected get isAlbum(): boolean {
    return Number(this.form.controls.albumType.value) === AlbumType.ALBUM;
  }

  protected async save(action: Action): Promise<void> {
    // Leaves the page only after a successful save; otherwise the form stays open with its input.
    if (await this.store(action)) await this.pages.back();
  }

  protected async goContent(): Promise<void> {
    // Without an id there is nothing the content could belong to, so a failed check or save keeps
    // the user here.
    const albumId = await this.saveFirst();
    if (!albumId) return;
    const { contentList } = this.form.controls;
    const customTemplate = { blocks: contentList.value, isPublished: this.edited.isPublished() };
    const query = { albumId, contentList_history: SAVED_BLOCKS, customTemplate };
    // The editor's answer replaces the whole list of blocks, it isn't merged into the old one.
    contentList.setValue(
      await this.pages.ask('/company-demand-publish/demand-custom-tempelate', query, 'callBackTemplate'),
    );
  }

  protected async goPrograms(): Promise<void> {
    const albumId = await this.saveFirst();
    if (!albumId) return;
    // Set before the page opens, so that countPrograms queries when this page is shown again.
    this.hasOpenedPrograms = true;
    await this.pages.open(`${FORMS}/add-program`, { albumId });
  }

  /** Some are stored although their writer went back without publishing them. */
  private async countPrograms(): Promise<void> {
    if (!this.hasOpenedPrograms) return;
    const reply = await this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', {
      albumId: this.edited.id(),
    });
    // Takes just the programs and their total from the reply, so unsaved input in the form
    // survives. On failure the former list and total remain and the reason is shown.
    if (reply.success) this.takePrograms(reply.data);
    else void this.dialogs.showToast(reasonOf(reply, '查询失败'));
  }

  protected async goCharge(): Promise<void> {
    const { chargeType, chargeAmount } = this.form.controls;
    // A price of 0 is left out, so that the page of charges starts with an empty price field: 0
    // gives undefined, while '9.9' is passed on as it is.
    const query = {
      chargeType: chargeType.value || undefined,
      chargeAmount: Number(chargeAmount.value) > 0 ? chargeAmount.value : undefined,
    };
    const chosen = await this.pages.ask(`${FORMS}/enroll-charge`, query, 'callBackEnrollChargePage');
    // The new values have to be in the form before becomesFree runs, as it compares the form with
    // the stored album.
    give(chargeType, chosen.chargeType ?? '');
    give(chargeAmount, chosen.chargeAmount ?? 0);
    this.isChargeFilled.set(!!chosen.chargeType);
    if (this.becomesFree()) await this.agreeToFree();
  }

  private takePrograms({ programList, programTotal }: ContentAlbum): void {
    this.programs.set(programList ?? []);
    // A missing or unreadable total becomes NaN in Number and then 0, so the signal always holds a
    // usable number.
    this.programTotal.set(Number(programTotal) || 0);
  }

  private becomesFree(): boolean {
    // Compares what is stored with what is chosen now. A stored album with the price 50 becomes
    // free when the form holds a way that isn't charged. For a new album both Number calls give
    // NaN, so the answer is false.
    const stored = this.edited.stored.value();
    const wasPaid = Number(stored?.albumType) === AlbumType.ALBUM && Number(stored?.chargeAmount) > 0;
    return wasPaid && !isCharged(this.form.value.chargeType);
  }

  /** Whoever has a free album has all of its programs. */
  private async agreeToFree(): Promise<void> {
    const isMeant = await this.dialogs.confirm({
      header: '您是否确认要转换成免费专辑?',
      message: '转换成免费专辑后，专辑内的所有的节目都将免费查看',
      // The page of charges is still on its way out.
      lasting: true,
    });
    if (!isMeant) {
      // Refusing puts back the stored charges and leaves the other fields as the user has them.
      // The defaults step in where the stored album lacks a value.
      const { chargeType = '', chargeAmount = 0 } = this.edited.stored.value() ?? {};
      return this.form.patchValue({ chargeType, chargeAmount });
    }
    // Without programs there is nothing to open up, so the choice waits in the form for the next
    // ordinary save.
    if (!this.programs().length) return;
    // Built while becomesFree still holds, so each program in it is already marked free. After a
    // successful save this same data serves as the stored album and as the list of programs.
    const free = this.toSend();
    if (!(await this.store(this.edited.isPublished() ? 'update' : 'draft'))) return;
    // Later comparisons in becomesFree start from this album instead of the paid one. If the save
    // fails, this step is skipped and the stored album stays as it was.
    this.edited.stored.change(free);
    this.takePrograms(free);
  }

  /** True once the platform has the album. */
  private async store(action: Action): Promise<boolean> {
    // Drafts have a check of their own; sending for checking and updating share the other one.
    // When maySave refuses, no request is made.
    const check = action === 'draft' ? draftProblem : albumProblem;
    if (!this.edited.maySave(check(this.form.getRawValue()))) return false;
    const isStored = await this.publishing.save(() => this.send(action), actions[action].done);
    // Has to happen before save goes back, since holdsInput would otherwise still find a dirty
    // form. A failed save leaves it dirty.
    if (isStored) this.form.markAsPristine();
    return isStored;
  }

  /**
   * Content and programs need an album that they belong to: a draft is saved first. Gives its id once there is one. What
   * people can read already stays as it is.
   */
  private async saveFirst(): Promise<string | undefined> {
    if (!this.edited.maySave(contentProblem(this.form.getRawValue()))) return undefined;
    // For a new album the state is undefined, Number makes it NaN, and the comparison is false, so
    // it goes on to be saved as a draft. From PUBLISHED upwards the id is returned without a
    // request, and unsaved changes remain in the form.
    if (Number(this.state()) >= AlbumState.PUBLISHED) return this.edited.id();
    const albumId = await this.publishing.saveForEditor(this.edited.id, () =>
      this.edited.send('savedraft', this.toSend()),
    );
    if (albumId) this.form.markAsPristine();
    return albumId;
  }

  private send(action: Action): Promise<ApiResult<unknown>> {
    if (action === 'draft') return this.edited.send('savedraft', this.toSend());
    if (action === 'check') return this.edited.send('saveforcheck', this.toSend());
    // Published albums have their own address and go there directly instead of through
    // EditedAlbum.
    return this.http.getData('infomanage/contentalbum/publishedalbumedit', this.toSend());
  }

  private toSend(): AlbumForm {
    const { id, stored } = this.edited;
    // Only once the album is free: its publisher may ask for money again before that is stored.
    const opened = this.becomesFree() && { programChargeType: ProgramCharge.FREE };
    // Spreading false adds nothing, so the programs are normally copied as they are. When the
    // album becomes free, opened comes last and overrides the charge of each program.
    const programs = this.programs().map((program) => ({ ...program, ...opened }));
    return albumToSend(this.form.getRawValue(), id(), programs, stored.value());
  }
}
