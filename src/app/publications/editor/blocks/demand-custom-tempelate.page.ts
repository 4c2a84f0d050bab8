/*
 * Holds a list of blocks that another page handed over, lets the user add, change, move and delete
 * them, and stores the whole list for a program, an album or a publication. Changes go through
 * `update` into `customList`; `contentList` derives the numbered, storable form from it, which
 * saving, preview and the final answer share. `Saving` calls `send` both by itself and when the
 * user publishes. Blocks are told apart by object identity, so an entry must stay the same object
 * until it is replaced on purpose.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  addCircleOutline,
  closeCircleOutline,
  imageOutline,
  musicalNotesOutline,
  removeCircleOutline,
  removeOutline,
  textOutline,
  videocamOutline,
} from 'ionicons/icons';
import type { ContentBlock } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { handedOver, handOverAgain } from '../../../core/handed-over';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import type { BlockBatch, BlockEntry, BlocksToEdit } from '../../../core/picked';
import { reasonOf, UNREACHABLE } from '../../../core/reason-of';
import { atHand } from '../../../core/own-storage';
import { type Move, moved, SortableList } from '../../../shared/lists/sortable-list.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { BlockType, bodyMarkup } from '../../../shared/publications/body/content-blocks';
import { typedMarkup, typedText } from '../../../shared/text/typed-text';
import { holdsInput } from '../../../core/unsaved-input';
import { isSavedAgain } from '../../lost-answers';
import { Saving } from '../saving';
import { changed, durationOf, toContentList, toEntry } from './block-entries';
import { BlockView } from './block-view';
import { Preview } from './preview';

const PATH = '/company-demand-publish/demand-custom-tempelate';
const SAVED_EVERY = 20_000;

/** The pages that add a block, and the event on which they answer. */
const pageOf = {
  [BlockType.TEXT]: '/company-demand-publish/add-content',
  [BlockType.IMAGE]: '/company-demand-publish/add-image',
  [BlockType.VIDEO]: '/company-demand-publish/add-custom-video',
  [BlockType.AUDIO]: '/company-demand-publish/add-audio',
} as const;
const TOPIC = 'callBackContent';

/**
 * A function and not one shared constant: two lines that were the same object would be deleted
 * together.
 */
const emptyLine = (): BlockEntry => toEntry({ contentType: BlockType.SPACER });

/** Where the content of an album, a program or an older publication is written, block by block. */
@Component({
  selector: 'app-demand-custom-tempelate',
  imports: [BlockView, IonContent, IonIcon, PageHeader, SortableList],
  templateUrl: './demand-custom-tempelate.page.html',
  styleUrl: './demand-custom-tempelate.page.scss',
})
export default class DemandCustomTempelatePage implements OnInit {
  /**
   * The address holds a name alone, and the transform gives what was handed over under it, or
   * nothing if that is gone. `handedAs` keeps the name itself, as `send` needs it again.
   */
  readonly customTemplate = input(undefined, { transform: handedOver<BlocksToEdit> });
  readonly infoId = input<string>();
  readonly albumId = input<string>();
  readonly programId = input<string>();
  /** The name under which the form behind this page finds what was saved last. */
  readonly contentList_history = input<string>();

  /** The name under which `customTemplate` was handed over. */
  private readonly handedAs: string = inject(ActivatedRoute).snapshot.queryParams['customTemplate'];
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();
  private readonly publishing = new OneAtATime();

  protected readonly types = BlockType;
  protected readonly kinds = [
    { type: BlockType.TEXT, label: '文字', icon: 'text-outline' },
    { type: BlockType.IMAGE, label: '图片', icon: 'image-outline' },
    { type: BlockType.VIDEO, label: '视频', icon: 'videocam-outline' },
    { type: BlockType.AUDIO, label: '音频', icon: 'musical-notes-outline' },
    { type: BlockType.SPACER, label: '空行', icon: 'remove-outline' },
  ];
  /** In the order in which they stand under the list. */
  protected readonly footer = [1, 0, 2, 3, 4].map((index) => this.kinds[index]);

  /**
   * Can be written to, yet is made anew from the stored blocks when `customTemplate` changes.
   */
  protected readonly customList = linkedSignal(() => (this.customTemplate()?.blocks ?? []).map(toEntry));
  /** The block over which another one can be put at the moment. */
  protected readonly opened = signal<BlockEntry | undefined>(undefined);

  private readonly contentList = computed(() => toContentList(this.customList()));
  /**
   * Gets the list through a function, so that each save takes it as it is then. The result of
   * `send` tells whether it was stored.
   */
  private readonly saving = new Saving(
    SAVED_EVERY,
    () => this.contentList(),
    (contentList, byUser) => this.send(contentList, byUser),
  );

  constructor() {
    holdsInput(
      () => this.saving.isNeeded,
      () => this.saving.isGivenUp(),
    );
    addIcons({
      addCircleOutline,
      closeCircleOutline,
      imageOutline,
      musicalNotesOutline,
      removeCircleOutline,
      removeOutline,
      textOutline,
      videocamOutline,
    });
  }

  ngOnInit(): void {
    const stored = this.customTemplate();
    // Without a list saving isn't opened at all; `ionViewDidEnter` then leads the user back.
    if (!stored) return;
    // A publication has a text too, which is kept under its id alone.
    const ownerId = this.programId() || this.albumId() || `${this.infoId()}_blocks`;
    // Without unsaved blocks the list stays as it was handed over. An empty array counts as
    // unsaved blocks too and empties the list.
    const show = (unsaved?: ContentBlock[]) => unsaved && this.update(() => unsaved.map(toEntry));
    void this.saving.open(ownerId, show, stored.isPublished);
  }

  ionViewWillEnter(): void {
    this.saving.start();
  }

  /** What is written here takes the place of all that is stored, and so it begins with that or not at all. */
  ionViewDidEnter(): void {
    if (this.customTemplate()) return;
    void this.dialogs.showToast('内容已失效，请重新打开');
    void this.pages.back();
  }

  ionViewWillLeave(): void {
    this.saving.leave();
  }

  protected publish(): void {
    void this.publishing.run(async () => {
      // The order matters: first the consent, then the saving, and the answer only after both. If
      // either gives false, the page stays open and the form behind it gets no answer.
      if (!(await this.saving.isAgreed())) return;
      if (!(await this.dialogs.covered(() => this.saving.now()))) return;
      void this.dialogs.showToast('保存成功！');
      // Gives the same form that was stored, numbered from 1; a list of empty lines alone is
      // answered as an empty one.
      this.pages.answer(PATH, this.contentList());
    });
  }

  protected goPreview(): void {
    // Made of the list as it stands now, so changes that aren't saved yet are seen too.
    const html = bodyMarkup({ contentList: this.contentList() });
    void this.dialogs.modal({ component: Preview, componentProps: { html } });
  }

  protected showAdd(entry: BlockEntry): void {
    // A second tap on the same block closes it again.
    this.opened.update((opened) => (opened === entry ? undefined : entry));
  }

  /** Adds a block before another one, or at the end. */
  protected async add(type: number, before?: BlockEntry): Promise<void> {
    // An empty line has no page of its own and is added at once. The other types wait for the
    // answer of their page.
    const page = pageOf[type as keyof typeof pageOf];
    const added = page ? await this.pages.ask(page, {}, TOPIC) : emptyLine();
    this.insert(entriesOf(added), before);
  }

  /** Opens a block on the page that it was written on. */
  protected async edit(entry: BlockEntry): Promise<void> {
    // Gives nothing for pictures and empty lines, and the list stays as it is then.
    const change = await this.askFor(entry);
    if (change) this.update((entries) => entries.map((one) => (one === entry ? changed(entry, written(change)) : one)));
  }

  protected delete(entry: BlockEntry): void {
    void this.asking.run(async () => {
      const isMeant = await this.dialogs.confirm({ header: '友情提示', message: '您确定要删除吗?', short: true });
      // Compares objects, not contents, so another block with the same text stays.
      if (isMeant) this.update((entries) => entries.filter((one) => one !== entry));
    });
  }

  protected move(move: Move): void {
    this.update((entries) => moved(entries, move));
  }

  private insert(added: BlockEntry[], before?: BlockEntry): void {
    this.update((entries) => {
      // Looked up only now, since the list may have changed while the other page was open. In a
      // list of three, a block added before the second gets index 1, and one without `before` gets
      // 3, the end.
      const place = before ? entries.indexOf(before) : entries.length;
      return entries.toSpliced(place, 0, ...added);
    });
  }

  /**
   * Every change of the list by the user comes through here. `change` must return a new array, as
   * a signal that gets the same one again tells nobody. The opened block is closed, since it may
   * have moved or been replaced.
   */
  private update(change: (entries: BlockEntry[]) => BlockEntry[]): void {
    this.opened.set(undefined);
    this.customList.update(change);
  }

  private async askFor(entry: BlockEntry): Promise<BlockEntry | undefined> {
    const { contentData, vedioSrc, videoPicture = '', audioUrl = '', fileName = '', contentTimeLength = '' } = entry;
    const editFlag = 'true';
    switch (entry.contentType) {
      case BlockType.TEXT:
        // The stored markup is turned into plain text for typing; `written` turns the answer back
        // into markup.
        return this.pages.ask(
          pageOf[BlockType.TEXT],
          { editFlag, customContent: { text: typedText(contentData) } },
          TOPIC,
        );
      case BlockType.VIDEO:
        return this.pages.ask(
          pageOf[BlockType.VIDEO],
          { editFlag, video_path: vedioSrc, videoPicture, contentTimeLength },
          TOPIC,
        );
      case BlockType.AUDIO:
        return this.pages.ask(pageOf[BlockType.AUDIO], { editFlag, audioUrl, fileName, contentTimeLength }, TOPIC);
      default:
        return undefined;
    }
  }

  private async send(contentList: ContentBlock[], byUser: boolean): Promise<boolean> {
    // A program is stored by its own call, together with its album. Without a program, the album's
    // id goes out as `infoId`, and the publication's only if there is no album.
    const [albumId = '', programId, history] = [this.albumId(), this.programId(), this.contentList_history()];
    // Computed from the very list that is sent: sounds of 62.4 and 30.2 seconds give "01:33", a
    // list without any gives 0. It goes along only when the user saves, not with automatic saves.
    const programContentRecord = { duration: durationOf(contentList), progress: 0 } as const;
    const reply = await (programId
      ? this.http.doOnce(
          'infomanage/contentalbum/saveprograms',
          { albumId, programId, contentList, ...(byUser && { programContentRecord }) },
          isSavedAgain,
        )
      : this.http.getData('infomanage/infomanage/saveinfocontentlist', {
          infoId: albumId || this.infoId() || '',
          contentList,
        }));
    if (reply.success) {
      // What was handed over has to follow what is stored now, or this page would begin with the
      // older list when opened under the same name. The spread carries the other values along.
      handOverAgain(this.handedAs, { ...this.customTemplate()!, blocks: contentList } satisfies BlocksToEdit);
      // `takesSavedBlocks` reads this in the form behind, which so learns of a save even if the
      // user leaves without publishing.
      if (history) atHand.write(history, JSON.stringify(contentList));
    } else void this.dialogs.showToast(reasonOf(reply, '服务器接口出错', UNREACHABLE));
    return reply.success;
  }
}

/**
 * A page answers with one block or with a batch. The presence of `isArr` decides, not its value,
 * and both end as a list for `insert`.
 */
const entriesOf = (answer: BlockEntry | BlockBatch): BlockEntry[] =>
  ('isArr' in answer ? answer.resultsArr : [answer]).map(written);

/** Texts come as they were typed. */
const written = (entry: BlockEntry): BlockEntry => ({ ...entry, contentData: typedMarkup(entry.contentData) });
