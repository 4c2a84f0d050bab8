import { signal } from '@angular/core';
import { isSame } from '../../../shared/is-same';
import type { EmbedValues } from '../../../shared/publications/body/embeds';
import { Delta, markupOf, Quill } from './embeds';

/** Formats at the cursor, by name. */
export type Formats = Record<string, unknown>;

/** Nobody writes in a block, nor between two of them. */
const isBlock = (line: Element | null): boolean => !!line?.matches('[contenteditable=false]');

/** A line break of the markup itself: outside of paragraphs nobody sees it. */
const isBreak = ({ data, parentElement }: Text): boolean => /^\s*\n\s*$/.test(data) && !parentElement!.closest('p');

/** The editing area: what is written in it, and where. */
export class WrittenText {
  /** Those at the cursor. */
  readonly formats = signal<Formats>({}, { equal: isSame });
  /** The user has been in the text: before that nobody knows where something is to go. */
  hasCursor = false;
  private readonly quill: Quill;
  private gap?: Element;

  /** `html` is the body to begin with, its media with addresses that can be shown. */
  constructor(place: HTMLElement, html: string) {
    this.quill = new Quill(place, {
      placeholder: '请输入',
      // Pictures come by the toolbar, which stores them: a pasted one would stand in the text itself.
      modules: { uploader: { mimetypes: [] } },
    });
    const { root } = this.quill;
    const body = this.read(html);
    // Behind a last block there is a line to go on writing.
    if (!String(body.ops.at(-1)?.insert).endsWith('\n')) body.insert('\n');
    this.quill.setContents(body, 'silent');
    this.quill.history.clear();
    this.sortParagraph();
    this.quill.on('text-change', () => this.sortParagraph());
    this.quill.on('editor-change', (_, range) => {
      // Otherwise the text has changed, or the cursor is gone.
      if (!range || !('index' in range)) return;
      this.hasCursor = true;
      if (!range.length) this.closeGap(range.index);
      this.readFormats();
    });
    // Nobody writes in a block. The place behind it is where more is written, and from where it can be deleted.
    root.addEventListener('mousedown', (event) => {
      const block = (event.target as HTMLElement).closest('[contenteditable=false]');
      if (!block || block === root) return;
      event.preventDefault();
      this.stepBehind(block);
    });
  }

  get root(): HTMLElement {
    return this.quill.root;
  }

  /**
   * What is there to keep: not the sign for a cursor where a format begins, nor a line that goes with the cursor. Empty
   * where nothing is written.
   */
  get html(): string {
    if (this.isEmpty) return '';
    const lines = [...this.root.children].filter((line) => line !== this.gap || line.textContent);
    const html = lines.map(markupOf).join('');
    return html.replace(/<span class="ql-cursor">(.*?)<\/span>/g, '$1').replaceAll('\uFEFF', '');
  }

  /** Where the user writes, or did last: whoever comes back from another page finds the cursor elsewhere. */
  get cursor(): number {
    return this.hasCursor ? this.quill.selection.savedRange.index : this.quill.getLength() - 1;
  }

  set cursor(index: number) {
    this.quill.setSelection(index, 0, 'user');
  }

  get isEmpty(): boolean {
    return !this.root.textContent.trim() && !this.root.querySelector('[contenteditable=false]');
  }

  format(name: string, value: unknown): void {
    this.quill.format(name, value, 'user');
    this.readFormats();
  }

  /** Puts blocks where the cursor is, or was last, and the cursor behind them. Without one they go to the end. */
  insert<Name extends keyof EmbedValues>(name: Name, ...values: EmbedValues[Name][]): void {
    const { quill } = this;
    let isSplit = false;
    let index = this.cursor;
    for (const value of values) {
      const before = quill.getLength();
      quill.insertEmbed(index, name, value, 'user');
      // In a paragraph, also at its end, a block begins a new one.
      const grown = quill.getLength() - before;
      isSplit ||= grown > 1;
      index += grown;
    }
    this.cursor = index;
    const line = quill.getLine(this.cursor)[0]?.domNode;
    if (isSplit && line instanceof Element && isBlock(line.nextElementSibling)) this.gap = line;
    quill.scrollSelectionIntoView();
  }

  /** Nothing goes on under the next page: no keyboard, no sound. */
  leave(): void {
    this.quill.blur();
    this.root.querySelectorAll<HTMLMediaElement>('audio, video').forEach((player) => player.pause());
  }

  /** A stored body may come from elsewhere, and keeps what its readers see. */
  private read(html: string): Delta {
    const { clipboard } = this.quill;
    const { matchers } = clipboard;
    clipboard.matchers = [
      ...matchers,
      [Node.TEXT_NODE, (node, delta) => (isBreak(node as Text) ? new Delta() : delta)],
      // One that stands in a line becomes a block of its own.
      ['img', (picture) => new Delta().insert({ image: (picture as Element).getAttribute('src') ?? '' })],
    ];
    // Inside this element the editor takes every blank as it stands.
    const body = clipboard.convert({ html: `<pre>${html}</pre>` });
    clipboard.matchers = matchers;
    return body;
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

  /** Puts the cursor below a block. */
  private stepBehind(block: Element): void {
    const index = this.indexOf(block) + 1;
    if (isBlock(block.nextElementSibling)) {
      this.quill.insertText(index, '\n', 'user');
      this.gap = block.nextElementSibling!;
    }
    this.cursor = index;
  }

  /** The line that was made between two blocks goes with the cursor when nothing was written there. */
  private closeGap(cursor: number): void {
    const { gap } = this;
    if (!gap || this.indexOf(gap) === cursor) return;
    this.gap = undefined;
    if (gap.isConnected && !gap.textContent) this.quill.deleteText(this.indexOf(gap), 1, 'user');
  }

  private indexOf(line: Element): number {
    const blot = Quill.find(line);
    return blot && 'offset' in blot ? blot.offset(this.quill.scroll) : -1;
  }
}
