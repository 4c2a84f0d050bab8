import { inject } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { kept } from '../../core/own-storage';
import { signedInId } from '../../core/session/signed-in-user';
import { unsavedQuestion } from '../../core/unsaved-input';
import { readJson } from '../../shared/text/json';

/**
 * Saves what is written on a page, by itself every so many ms and whenever the user says so. What everybody reads already
 * changes at his word alone: until then this phone keeps what he writes. One after the other: an
 * earlier state never takes the place of a later one. What the platform doesn't have when the page is left, as at the end
 * of a session, this phone keeps and offers again. For fields of a page.
 */
export class Saving<Content> {
  private readonly dialogs = inject(Dialogs);

  private key = '';
  /** Whose text it is: once he is signed out, nothing more is kept for him. */
  private writer = '';
  private timer?: ReturnType<typeof setInterval>;
  private last: Promise<unknown> = Promise.resolve();
  private isBusy = false;
  /** What the platform has by now. Nothing is saved before that is known. */
  private saved?: string;
  private isDropped = false;
  private isPublished = false;
  private isMeant = false;
  /** Goes on with the question about what this phone has kept. */
  private isBack?: () => void;

  /**
   * `content` gives undefined while the page holds nothing. An empty text is saved at the user's wish alone: he may have
   * deleted it by mistake.
   */
  constructor(
    private readonly every: number,
    private readonly content: () => Content | undefined,
    private readonly send: (content: Content, byUser: boolean) => Promise<boolean>,
  ) {}

  /**
   * Once it is known what is stored: `show` brings it onto the page, or what this phone has kept if the user wants that
   * back. `id` is that of the publication, album or program.
   */
  async open(id: string, show: (unsaved?: Content) => unknown, isPublished = false): Promise<void> {
    this.saved = undefined;
    this.isPublished = isPublished;
    this.key = `unsavedBody_${id}`;
    this.writer = signedInId();
    const unsaved = await this.wanted();
    await show(unsaved);
    this.saved = unsaved === undefined ? JSON.stringify(this.content()) : '';
  }

  /** Whenever the page is about to be shown. */
  start(): void {
    this.stop();
    // He gave it up, and then stayed on a page over this one: it is still there, and the platform doesn't have it.
    if (this.isDropped) this.saved = '';
    this.isDropped = false;
    this.timer = setInterval(() => void this.byItself(), this.every);
    document.addEventListener('visibilitychange', this.keep);
    this.isBack?.();
  }

  /** Whenever it is about to be left. */
  leave(): void {
    this.stop();
    this.keep();
  }

  /** Asks before what is written goes. */
  async isGivenUp(): Promise<boolean> {
    const isMeant = await this.dialogs.confirm(unsavedQuestion);
    if (isMeant) this.drop();
    return isMeant;
  }

  /** The user doesn't want what he has written. */
  drop(): void {
    this.saved = undefined;
    this.isDropped = true;
    kept.remove(this.key);
  }

  /** Before it is saved at the user's wish: he is told once that people read it at once. */
  async isAgreed(): Promise<boolean> {
    const message = '该信息已发布，保存后读者马上会看到新的内容。您确定要保存吗?';
    this.isMeant ||= !this.isPublished || (await this.dialogs.confirm({ header: '友情提示', message }));
    return this.isMeant;
  }

  /** True once it is stored. */
  now(byUser = true): Promise<boolean> {
    const saving = this.last.then(async () => {
      const content = this.content();
      if (content === undefined || this.saved === undefined) return false;
      // The session may end with it.
      this.keep();
      this.isBusy = true;
      const isStored = await this.send(content, byUser);
      this.isBusy = false;
      if (isStored && this.saved !== undefined) {
        this.saved = JSON.stringify(content);
        // More may have been written since, and the page been left.
        this.keep();
      }
      return isStored;
    });
    this.last = saving.catch(() => (this.isBusy = false));
    return saving;
  }

  private stop(): void {
    clearInterval(this.timer);
    document.removeEventListener('visibilitychange', this.keep);
  }

  /** There is something that the platform doesn't have. */
  get isNeeded(): boolean {
    const content = this.content();
    return !!content && this.saved !== undefined && JSON.stringify(content) !== this.saved;
  }

  private async byItself(): Promise<void> {
    if (this.isPublished) this.keep();
    else if (!this.isBusy && this.isNeeded) await this.now(false);
  }

  /** A phone may end the client while another one is in front of it. */
  private readonly keep = (): void => {
    if (this.saved === undefined || this.content() === undefined || signedInId() !== this.writer) return;
    if (this.isNeeded) kept.write(this.key, JSON.stringify(this.content()));
    else kept.remove(this.key);
  };

  private async wanted(): Promise<Content | undefined> {
    const unsaved = readJson<Content>(kept.read(this.key));
    if (!unsaved) return undefined;
    const alert = await this.dialogs.alert({
      header: '友情提示',
      message: '上次写的内容还没有保存，是否恢复?',
      short: true,
      backdropDismiss: false,
      buttons: [
        { text: '放弃', role: 'drop' },
        { text: '恢复', role: 'restore' },
      ],
    });
    const { role } = await alert.onDidDismiss();
    // Whoever leaves without an answer is asked again when he is back.
    if (!role) return new Promise<void>((back) => (this.isBack = back)).then(() => this.wanted());
    return role === 'restore' ? unsaved : undefined;
  }
}
