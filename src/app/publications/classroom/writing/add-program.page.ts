/*
 * Lets a publisher write one program of an album, as a draft or published at once. `edited` loads
 * a stored program into `form`; for a new one `album` is loaded instead, to suggest a serial
 * number and tell whether the program may cost something. Saving, publishing and going to the
 * content editor all pass through `store`, which checks the form, sends it once and remembers the
 * id it got. From then on the page writes to that same program.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type AlbumProgram, AlbumState } from '../../../../api/classroom';
import { mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { reasonOf, UNREACHABLE } from '../../../core/reason-of';
import { holdsInput } from '../../../core/unsaved-input';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { give, typed } from '../../../shared/forms/rows/row';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { isSavedAgain } from '../../lost-answers';
import { takesSavedBlocks } from '../../editor/blocks/saved-blocks';
import { Edited } from '../../publishing/frame/edited';
import { Publishing } from '../../publishing/frame/publishing';
import { isCharged } from '../codes';
import { programForm, programProblem, programValues, publishingProblem } from './program-form';

/**
 * The page's own address, under which `save` hands the program's id back to whoever opened it.
 */
const PATH = '/company-demand-publish/fashion-classroom-publish-module/add-program';
/**
 * The key given to the editor and to `takesSavedBlocks` alike: both have to name the same one for
 * saved blocks to find their way back into the form.
 */
const SAVED_BLOCKS = 'program_contentList';

/** Where a program of an album is written: a new one, or one that is stored already. */
@Component({
  selector: 'app-add-program',
  imports: [FormRows, IonContent, LoadState, OpenedRow, PageHeader],
  templateUrl: './add-program.page.html',
  styleUrl: './form.scss',
})
export default class AddProgramPage {
  readonly albumId = input.required<string>();
  readonly programId = input<string>();
  /** That of the album. A new program finds it out by itself. */
  readonly chargeType = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly publishing = inject(Publishing);

  protected readonly form = programForm();
  protected readonly rows = [
    typed('节目序号', this.form.controls.programSerialNumber, 3, { digits: true }),
    typed('节目标题', this.form.controls.programTitle, 20),
  ];
  protected readonly edited = new Edited<AlbumProgram>(
    this.programId,
    (programId) => this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId }),
    (program) => this.form.setValue(programValues(program)),
    '节目查询失败',
  );
  /** A stored program stays in its album, whichever one the address names. */
  private readonly home = computed(() => this.edited.stored.value()?.albumId ?? this.albumId());
  /** A new program has to know its place there, and whether it may cost something. */
  protected readonly album = loaded(
    () => (this.programId() ? undefined : this.albumId()),
    (albumId) => this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, '服务器接口出错', UNREACHABLE)),
  );

  /** In a paid album each program is free or not. */
  protected readonly hasCharge = computed(() => isCharged(this.chargeType() ?? this.album.value()?.chargeType));
  /**
   * Codes may come as texts, hence the conversion. Without a program yet this is NaN, and so not
   * published.
   */
  protected readonly isPublished = computed(() => Number(this.edited.latest()?.programState) === AlbumState.PUBLISHED);
  /**
   * Stays false until the page of charges has answered; an answer without a choice sets it back.
   */
  protected isChargeFilled = false;

  constructor() {
    // What counts as unsaved is the form's dirty state, which `store` clears after a success.
    holdsInput(() => this.form.dirty);
    takesSavedBlocks(SAVED_BLOCKS, () => this.form.controls.contentList);
    effect(() => {
      const album = this.album.value();
      const { programSerialNumber } = this.form.controls;
      // What the user has typed meanwhile stays, and the album counts this program once it is stored.
      if (!album || programSerialNumber.dirty || this.edited.id()) return;
      // An album with 4 programs suggests 5, and one without a total suggests 1. Setting a value
      // from code doesn't make the control dirty, so the suggestion isn't taken for typed input.
      // `untracked` keeps signals read by listeners of the control from becoming dependencies of
      // the effect.
      untracked(() => programSerialNumber.setValue(Number(album.programTotal ?? 0) + 1));
    });
  }

  /**
   * Publishing and saving a draft differ in the check, the call and the message. Without an id
   * nothing was stored, and the page stays open with its input.
   */
  protected async save(publishes: boolean): Promise<void> {
    const programId = await this.store(publishes, publishes ? publishingProblem : programProblem);
    if (!programId) return;
    void this.dialogs.showToast(publishes ? '发布节目成功!' : '保存节目成功!');
    this.pages.answer(PATH, { programId });
  }

  /**
   * The editor needs a program that the content belongs to: the form is saved first. What people can read already stays as
   * it is.
   */
  protected async goContent(): Promise<void> {
    // Read before `store`. A published program goes to the editor under its present id without
    // being saved, whereas any other is stored as a draft first, which also gives a new one its
    // id.
    const isPublished = this.isPublished();
    const programId = isPublished ? this.edited.id() : await this.store(false, programProblem);
    if (!programId) return;
    const { contentList } = this.form.controls;
    const customTemplate = { blocks: contentList.value, isPublished };
    const query = { albumId: this.home(), programId, contentList_history: SAVED_BLOCKS, customTemplate };
    // Runs only once the editor has answered; until then the form keeps its former blocks.
    contentList.setValue(
      await this.pages.ask('/company-demand-publish/demand-custom-tempelate', query, 'callBackAddProgramContent'),
    );
  }

  protected async goCharge(): Promise<void> {
    const { programChargeType } = this.form.controls;
    const chosen = await this.pages.ask(
      '/company-demand-publish/fashion-classroom-publish-module/enroll-charge',
      { programChargeType: programChargeType.value },
      'callBackEnrollChargePage',
    );
    // An answer without a choice empties the field rather than leaving the former charge.
    give(programChargeType, chosen.programChargeType ?? '');
    this.isChargeFilled = !!chosen.programChargeType;
  }

  /** Gives the program's id once it is stored. */
  private async store(publishes: boolean, problemOf: typeof programProblem): Promise<string | undefined> {
    // A copy from the moment of the tap: the check, the request and the comparison after a lost
    // answer all use the same values.
    const program = this.form.getRawValue();
    // Publishing and drafts bring their own check; nothing is sent if it finds a problem.
    if (!this.edited.maySave(problemOf(program))) return undefined;
    const call = publishes ? 'publishprograms' : 'saveprograms';
    const programId = await this.publishing.saveForEditor(this.edited.id, async () => {
      const albumId = this.home();
      const path = `infomanage/contentalbum/${call}` as const;
      // The id is read when the request is made, not when the page opens. The first save of a new
      // program sends undefined, and later ones send what `becomes` has kept, so they change that
      // program instead of adding one.
      const sent = { ...program, albumId, programId: this.edited.id() };
      const save = this.edited.saving({
        keys: { id: 'programId', name: 'programTitle', state: 'programState' },
        says: [call, program],
        // Nobody reviews it: it is published at once.
        isCheck: publishes,
        // The programs of the album are where a save with a lost answer can be looked for. An
        // album without a list counts as having none.
        latest: async () =>
          mapped(
            await this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId }),
            ({ programList }) => programList ?? [],
          ),
        // Sends the same values again, now with the id of the program that was found.
        again: (programId) => this.http.doOnce(path, { ...sent, programId }, isSavedAgain),
      });
      const reply = await this.http.doOnce(path, sent, save);
      // Comes before the reply is returned, so that `edited` knows its id and state when the
      // caller goes on.
      if (reply.success) this.edited.becomes(reply.data.programId, publishes);
      return reply;
    });
    // Only after a success: a failed save leaves the input marked as unsaved.
    if (programId) this.form.markAsPristine();
    return programId;
  }
}
