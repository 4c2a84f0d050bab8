import { signal } from '@angular/core';
import type { EmbedValues } from '../../../shared/publications/body/embeds';
import { Quill } from './embeds';

/** Formats at the cursor, by name. */
export type Formats = Record<string, unknown>;

/** The editing area: what is written in it, and where. */
export class WrittenText {
  /** Those at the cursor. */
  readonly formats = signal<Formats>({}, { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) });
  /** The user has been in the text: before that nobody knows where something is to go. */
  hasCursor = false;
  private readonly quill: Quill;

  /** `html` is the body to begin with, its media with addresses that can be shown. */
  constructor(place: HTMLElement, html: string) {
    this.quill = new Quill(place, {
      placeholder: '请输入',
      // Pictures come by the toolbar, which stores them: a pasted one would stand in the text itself.
      modules: { uploader: { mimetypes: [] } },
    });
    const { root } = this.quill;
    // Inside this element the editor takes every blank as it stands.
    this.quill.setContents(this.quill.clipboard.convert({ html: `<pre>${html}</pre>` }), 'silent');
    this.quill.history.clear();
    this.sortParagraph();
    this.quill.on('text-change', () => this.sortParagraph());
    this.quill.on('editor-change', (what, range) => {
      if (what !== 'selection-change' || !range) return;
      this.hasCursor = true;
      this.readFormats();
    });
    // Players and cards are tapped, not written in: the cursor stays where it is.
    root.addEventListener('mousedown', (event) => {
      const block = (event.target as HTMLElement).closest('[contenteditable=false]');
      if (!block || block === root) return;
      event.preventDefault();
      if (block.matches('.ql-img-box')) this.stepBehind(block);
    });
  }

  get root(): HTMLElement {
    return this.quill.root;
  }

  get isEmpty(): boolean {
    return this.quill.getLength() <= 1;
  }

  format(name: string, value: unknown): void {
    this.quill.format(name, value, 'user');
    this.readFormats();
  }

  /** Puts blocks where the cursor is, or was last, and the cursor behind them. Without one they go to the end. */
  insert<Name extends keyof EmbedValues>(name: Name, ...values: EmbedValues[Name][]): void {
    const { quill } = this;
    let index = this.hasCursor ? quill.selection.savedRange.index : quill.getLength() - 1;
    for (const value of values) {
      const before = quill.getLength();
      quill.insertEmbed(index, name, value, 'user');
      // In the middle of a paragraph a block also begins a new one.
      index += quill.getLength() - before;
    }
    quill.setSelection(index, 0, 'user');
    quill.scrollSelectionIntoView();
  }

  /** Nothing goes on under the next page: no keyboard, no sound. */
  leave(): void {
    this.quill.blur();
    this.root.querySelectorAll<HTMLMediaElement>('audio, video').forEach((player) => player.pause());
  }

  /** Numbers over parts of the text count from 1, whatever was put in or taken out. */
  private sortParagraph(): void {
    this.root.querySelectorAll('.paragraph-num').forEach((number, index) => {
      const counted = String(index + 1);
      if (number.textContent !== counted) number.textContent = counted;
    });
  }

  private readFormats(): void {
    this.formats.set(this.quill.getFormat(this.quill.selection.savedRange));
  }

  private stepBehind(block: Element): void {
    const blot = Quill.find(block);
    if (blot && 'offset' in blot) this.quill.setSelection(blot.offset(this.quill.scroll) + 1, 0, 'user');
  }
}
