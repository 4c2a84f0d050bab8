import {
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  NgZone,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import type { InfoItem } from '../../../../api/infomanage';
import { failed } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import type { ProductEmbedValue } from '../../../core/picked';
import { reasonOf } from '../../../core/reason-of';
import { keyboardHeight } from '../../../phone/keyboard';
import { isIOS } from '../../../phone/system';
import { CommonUtil } from '../../../shared/common-util';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { BodyMedia } from '../../../shared/publications/body/body-media';
import { type EmbedValues, itemOfCard } from '../../../shared/publications/body/embeds';
import { holdsInput, unsavedQuestion } from '../../../core/unsaved-input';
import { isPublished } from '../../published';
import { Saving } from '../saving';
import { EmbedUploads } from './embed-uploads';
import { EditorToolbar, type Insertion } from './toolbar';
import type { WrittenText } from './written-text';

const PATH = '/company-demand-publish/quill-editor';
const SAVED_EVERY = 30_000;

/** Comes with the first text: everybody's phone loads the pages ahead, and few people write. */
const loadEditor = () => import('./written-text');

/** Where a company writes the body of a publication. The platform keeps it; the form before hears that there is one. */
@Component({
  selector: 'app-quill-editor',
  imports: [EditorToolbar, IonContent, LoadState, PageHeader],
  templateUrl: './quill-editor.page.html',
  // The editor makes the elements of the text itself.
  styleUrls: ['../../../shared/publications/body/publication-body.scss', './quill-editor.page.scss'],
  encapsulation: ViewEncapsulation.None,
})
export default class RichTextEditorPage {
  readonly infoId = input<string>();

  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  protected readonly toolbar = viewChild(EditorToolbar);
  private readonly zone = inject(NgZone);
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  private readonly media = inject(BodyMedia);
  private readonly uploads = inject(EmbedUploads);
  private readonly acting = new OneAtATime();
  private isUploading = false;

  /** Counts how often another page has changed the body. */
  private readonly version = signal(0);
  protected readonly info = loaded(
    () => this.infoId() && `${this.infoId()} ${this.version()}`,
    async () => {
      if (!(await this.common.arrival(loadEditor))) return failed();
      return this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId: this.infoId()! });
    },
  );
  /** Is there once the stored body is: until then nothing could take its place. */
  protected readonly text = signal<WrittenText | undefined>(undefined);
  /** Comes from another page, and waits until this one is seen again: before that the text takes no cursor. */
  private picked?: { card: ProductEmbedValue; cursor: number };
  protected readonly keyboard = toSignal(keyboardHeight(), { initialValue: 0 });

  private readonly saving = new Saving(
    SAVED_EVERY,
    () => this.textContent,
    (textContent, byUser) => this.savecontent(textContent, byUser),
  );

  constructor() {
    holdsInput(
      () => this.saving.isNeeded,
      () => this.mayLeave(),
    );
    effect(() => {
      const info = this.info.value();
      untracked(() => void this.begin(info));
    });
  }

  ionViewWillEnter(): void {
    this.saving.start();
  }

  ionViewDidEnter(): void {
    const [text, picked] = [this.text(), this.picked];
    this.picked = undefined;
    if (!text || !picked) return;
    text.cursor = picked.cursor;
    text.insert('product', picked.card);
  }

  ionViewWillLeave(): void {
    this.text()?.leave();
    this.saving.leave();
  }

  protected save(): void {
    this.act(() => this.saveAndClose());
  }

  /** Does what was chosen in the boxes for media and for more. */
  protected insert(what: Insertion): void {
    this.act(() => this[what](this.text()!));
  }

  /** A slow upload goes on after the cover over the screen is gone. */
  private act(work: () => Promise<void> | void): void {
    if (this.isUploading) void this.dialogs.showToast('正在上传中请稍后');
    void this.acting.run(work);
  }

  protected tapped(target: EventTarget | null): void {
    const itemId = itemOfCard((target as Element).closest('.ql-product-box'));
    if (itemId) void this.pages.open('/product/productDetail', { itemId, backHref: PATH });
  }

  protected showPicActionSheet(text: WrittenText): Promise<void> {
    return this.upload(text, 'image', () => this.uploads.picture());
  }

  protected showMorePicActionSheet(text: WrittenText): Promise<void> {
    return this.upload(text, 'image', () => this.uploads.pictures());
  }

  protected uploadVideo(text: WrittenText): Promise<void> {
    return this.upload(text, 'videoBox', () => this.uploads.video());
  }

  protected uploadAudio(text: WrittenText): Promise<void> {
    return this.upload(text, 'audiobox', () => this.uploads.audio());
  }

  protected addParagraph(text: WrittenText): void {
    text.insert('paragraph', 1);
  }

  protected addLine(text: WrittenText): void {
    text.insert('line', '-');
  }

  protected async addProduct({ cursor }: WrittenText): Promise<void> {
    // What is published waits here.
    if (!isPublished(this.info.value()) && !(await this.savecheck())) return;
    void this.pages
      .ask('/company-demand-publish/quill_add_product', { fromwhere: 'Quill' }, 'addProductCallback')
      .then((card) => (this.picked = { card, cursor }));
  }

  protected async photoSort({ root }: WrittenText): Promise<void> {
    if (!root.querySelector('.ql-img')) return this.dialogs.showToast('仅支持自行上传的图片');
    if (!(await this.savecheck())) return;
    void this.pages
      .ask('/company-demand-publish/quill-img-change', { infoId: this.infoId()! }, 'imgChangeCallback')
      .then(() => this.version.update((version) => version + 1));
  }

  /** What is written, as the platform stores it. */
  private get textContent(): string | undefined {
    const text = this.text();
    return text && this.media.toStore(text.html);
  }

  private async saveAndClose(): Promise<void> {
    const isThere = this.pages.mark();
    if (!(await this.savecheck())) return;
    void this.dialogs.showToast('保存成功');
    if (isThere()) await this.pages.back();
  }

  /** Whoever leaves with something unsaved may save it first. */
  private async mayLeave(): Promise<boolean> {
    const alert = await this.dialogs.alert({
      ...unsavedQuestion,
      buttons: [
        { text: '确定', role: 'leave' },
        { text: '保存', role: 'save' },
      ],
    });
    const { role } = await alert.onDidDismiss();
    if (role === 'leave') this.saving.drop();
    if (role !== 'save') return role === 'leave';
    const isStored = await this.savecheck();
    if (isStored) void this.dialogs.showToast('保存成功');
    return isStored;
  }

  /** Saves at the user's wish, or before a page opens that reads the body. */
  private async savecheck(): Promise<boolean> {
    if (!(await this.saving.isAgreed())) return false;
    return this.dialogs.covered(() => this.saving.now());
  }

  private async savecontent(textContent: string, byUser: boolean): Promise<boolean> {
    const infoId = this.infoId()!;
    const reply = await this.http.getData('infomanage/infomanage/savecontent', { infoId, textContent });
    if (reply.success) this.pages.tell(PATH, !!textContent);
    else if (byUser) void this.dialogs.showToast(reasonOf(reply));
    return reply.success;
  }

  private async begin(info: InfoItem | undefined): Promise<void> {
    if (!info) {
      // Nobody writes on in what is about to be replaced.
      this.text()?.root.remove();
      return this.text.set(undefined);
    }
    // It was asked for anew, as for somebody who has signed in again: what he has written stays.
    if (this.text()) return;
    await this.saving.open(this.infoId()!, (kept) => this.show(info, kept), isPublished(info));
  }

  private async show(info: InfoItem, kept = info.textContent ?? ''): Promise<void> {
    const area = this.area().nativeElement;
    const { WrittenText } = await loadEditor();
    const body = await this.media.toShow(kept, area.clientWidth);
    if (info !== this.info.value()) return;
    // Angular would look at the page anew for every key.
    const text = this.zone.runOutsideAngular(() => new WrittenText(area, body));
    this.media.showPosters(text.root);
    this.text.set(text);
  }

  /** Puts what comes from this phone where the user was when he asked for it. */
  private async upload<Name extends keyof EmbedValues>(
    text: WrittenText,
    name: Name,
    get: () => Promise<EmbedValues[Name][]>,
  ): Promise<void> {
    // On an iPhone the text has no cursor until the user gives it one.
    if (isIOS() && !text.hasCursor) return this.dialogs.showToast('请先点击上传位置');
    const { cursor } = text;
    this.isUploading = true;
    const values = await get().finally(() => (this.isUploading = false));
    if (!values.length) return;
    text.cursor = cursor;
    text.insert(name, ...values);
  }
}
