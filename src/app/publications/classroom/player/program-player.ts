import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { type ApiResult, loadFailure } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { ImgService } from '../../../shared/media/img.service';
import { singleMedium } from '../body/block-list';
import { inHand, type ListedProgram } from '../programs-in-hand';
import { isOver, playedShare } from './played-share';

const PAGE_SIZE = 20;

/** In what the player for readers and that for publishers differ. */
export interface PlayerTraits {
  program(programId: string): Promise<ApiResult<AlbumProgram>>;
  /** Why a program stays closed. Nothing for one that opens. */
  refusal?(program: AlbumProgram): Promise<string | undefined>;
  /** How much of a program was played before, in percent. */
  playedBefore?(programId: string): number;
  /** Hears it before another one comes, and before the page or the client is left. */
  keepPlayed?(programId: string, percent: number): void;
  /** A program that is no single film or sound. */
  readInstead(program: AlbumProgram, index: number): void;
}

/** What is played first. */
export interface FirstMedium {
  albumId: string;
  /** The program itself, or the one that `block` belongs to; empty for a block of the album's own. */
  programId: string;
  /** Its place in the list. */
  index: number;
  /** A part of a program or of an album, with its title. Without it the whole program is played. */
  block?: ContentBlock;
  title?: string;
}

/** Plays the films and sounds of an album one after the other. For a field of a page, which shows it with `<app-player>`. */
export class ProgramPlayer {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly images = inject(ImgService);
  private readonly changing = new OneAtATime();
  private element?: HTMLMediaElement;
  private first?: FirstMedium;
  /** Stands for what was wanted last: whatever comes later for something else is dropped. */
  private latest?: object;
  private albumId = '';
  private pageNum = 0;
  private index = 0;
  /** Where the medium begins, in percent. */
  private beginsAt = 0;
  /** The element is where it should be: until then it tells of the start, or of the medium before. */
  private isInPlace = false;

  readonly programs = signal<ListedProgram[]>([]);
  /** The program whose row is marked. */
  readonly marked = signal('');
  /** The program that the medium belongs to; empty for a block of the album's own. */
  readonly programId = signal('');
  /** Its details. There are none for a block. */
  readonly program = signal<AlbumProgram | undefined>(undefined);
  readonly title = signal('');
  readonly medium = signal<ContentBlock | undefined>(undefined);
  readonly loading = signal(false);
  /** The list of programs lies over the page. */
  readonly isListOpen = signal(false);
  readonly isPlaying = signal(false);
  /** In seconds. */
  readonly position = signal(0);
  readonly length = signal<number | undefined>(undefined);
  /** In percent. */
  readonly played = computed(() => playedShare(this.position(), this.length()));

  constructor(private readonly traits: PlayerTraits) {
    inject(DestroyRef).onDestroy(() => this.stop());
    // The phone may end the client while something else is on its screen. A page that was left has told already.
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden && this.latest && this.keep());
  }

  /** Whenever the page is shown. */
  async begin(first: FirstMedium): Promise<void> {
    const { albumId, programId, index, block, title = '' } = first;
    this.first = first;
    if (albumId !== this.albumId || !this.programs().length) {
      const { programs, pageNum } = inHand(albumId);
      this.programs.set(programs);
      this.pageNum = pageNum;
    }
    this.albumId = albumId;
    this.index = index;
    this.marked.set(programId);
    const request = (this.latest = {});
    if (block) return this.take(block, programId, title);
    this.loading.set(true);
    const reply = await this.traits.program(programId);
    if (request === this.latest) await this.show(reply, index, request);
  }

  /** When the page is shown again: goes on with the program that was played last. A block begins anew. */
  async resume(first: FirstMedium): Promise<void> {
    const programId = this.programId();
    await this.begin(first.block || !programId ? first : { ...first, programId, index: this.index });
  }

  /** Before the page is left: whatever is on its way won't play there. */
  leave(): void {
    this.keep();
    this.latest = undefined;
    this.loading.set(false);
    this.pause();
  }

  toggle(): void {
    if (this.isPlaying()) this.pause();
    else if (this.medium()) void this.play();
    // It couldn't be had before.
    else if (this.first) void this.begin(this.first);
  }

  openList(): void {
    this.pause();
    this.isListOpen.set(true);
  }

  /** Goes to a part of the medium, in percent. */
  moveTo(percent: number): void {
    const length = this.length();
    if (!length) return;
    this.position.set((length * percent) / 100);
    if (this.element) this.element.currentTime = this.position();
  }

  /** To the program before or after this one. `byItself` after its end, when nobody has asked for the next. */
  async step(by: 1 | -1, byItself = false): Promise<void> {
    await this.changing.run(async () => {
      this.pause();
      this.keep();
      const none = () => void (byItself || this.dialogs.toast(by < 0 ? '没有上一集了！' : '没有下一集了！'));
      const index = this.index + by;
      if (!this.programId() || index < 0) return none();
      const answered = index < this.programs().length || (await this.more());
      if (!answered) return;
      // Known now, if it wasn't before.
      const next = this.index + by;
      const program = this.programs()[next];
      if (program) await this.change(program, next);
      else none();
    });
  }

  async select(program: ListedProgram, index: number): Promise<void> {
    await this.changing.run(async () => {
      this.keep();
      this.index = index;
      await this.change(program, index);
    });
  }

  /** The next page of the list. False when it couldn't be had: the user knows. */
  async more(): Promise<boolean> {
    const { albumId } = this;
    const pageNum = this.pageNum + 1;
    const page = { albumId, pageNum, pageSize: PAGE_SIZE };
    const reply = await this.http.getData('infomanage/contentalbum/showalbumprogramlist', page);
    if (albumId !== this.albumId) return false;
    if (!reply.success) {
      void this.dialogs.toast(loadFailure(reply));
      return false;
    }
    if (reply.data.length) this.pageNum = pageNum;
    const isPlaceKnown = !!this.programs()[this.index];
    this.programs.update((programs) => [...programs, ...reply.data]);
    if (isPlaceKnown) return true;
    // Whoever came by a link has brought no list: it is read as far as the program that he plays.
    this.index = this.programs().findIndex(({ programId }) => programId === this.programId());
    return this.index >= 0 || !reply.data.length || this.more();
  }

  /** The element that plays all media, one after the other: phones let one play on that the user has started. */
  attach(element: HTMLMediaElement): void {
    this.element = element;
    const on = (event: string, act: () => void) => element.addEventListener(event, act);
    on('loadedmetadata', () => this.measure());
    on('timeupdate', () => this.isInPlace && this.isPlaying() && this.position.set(element.currentTime));
    on('playing', () => this.loading.set(false));
    on('pause', () => this.isPlaying.set(false));
    on('ended', () => this.end());
    on('error', () => this.fail());
    const medium = this.medium();
    if (medium) void this.load(medium);
  }

  private async change({ programId }: ListedProgram, index: number): Promise<void> {
    const request = (this.latest = {});
    this.marked.set(programId);
    this.loading.set(true);
    const reply = await this.traits.program(programId);
    if (request === this.latest) await this.show(reply, index, request);
  }

  private async show(reply: ApiResult<AlbumProgram>, index: number, request: object): Promise<void> {
    const refusal = reply.success ? await this.traits.refusal?.(reply.data) : loadFailure(reply);
    if (request !== this.latest) return;
    if (!reply.success || refusal) {
      this.loading.set(false);
      return this.dialogs.toast(refusal!);
    }
    this.isListOpen.set(false);
    const program = reply.data;
    const medium = singleMedium(program.contentList);
    this.index = index;
    if (!medium) {
      this.loading.set(false);
      return this.traits.readInstead(program, index);
    }
    this.program.set(program);
    this.take(medium, program.programId, program.programTitle, this.traits.playedBefore?.(program.programId));
  }

  private take(medium: ContentBlock, programId: string, title: string, percent = 0): void {
    const length = Number(medium.contentTimeLength) || undefined;
    this.programId.set(programId);
    this.title.set(title);
    this.length.set(length);
    this.beginsAt = percent;
    this.position.set(((length ?? 0) * percent) / 100);
    this.medium.set(medium);
    this.loading.set(true);
    if (this.element) void this.load(medium);
  }

  private async load(medium: ContentBlock): Promise<void> {
    const address = await this.images.displayAddress(String(medium.contentData ?? ''));
    if (medium !== this.medium() || !this.latest || !this.element) return;
    this.isInPlace = false;
    this.element.src = address;
    await this.play();
  }

  private async play(): Promise<void> {
    const { element } = this;
    const medium = this.medium();
    if (!element || !medium) return;
    // Played to its end, a medium waits there until it is moved back.
    if (isOver(this.position(), this.length())) return this.loading.set(false);
    // Its address may have run out meanwhile.
    if (element.error) return this.load(medium);
    this.isPlaying.set(true);
    try {
      await element.play();
    } catch (error) {
      // A browser may want a tap first, and another medium may have come.
      if (element.paused) this.isPlaying.set(false);
      if (!(error instanceof DOMException && error.name === 'AbortError')) this.loading.set(false);
    }
  }

  private pause(): void {
    this.isPlaying.set(false);
    this.element?.pause();
  }

  private measure(): void {
    const { element } = this;
    if (!element) return;
    if (!this.length() && Number.isFinite(element.duration)) {
      this.length.set(element.duration);
      this.position.set((element.duration * this.beginsAt) / 100);
    }
    element.currentTime = this.position();
    this.isInPlace = true;
  }

  private end(): void {
    const length = this.length();
    if (length) this.position.set(length);
    this.isPlaying.set(false);
    if (this.programId()) void this.step(1, true);
  }

  private fail(): void {
    this.isPlaying.set(false);
    this.loading.set(false);
    if (this.latest) void this.dialogs.toast('网络异常，请重新尝试');
  }

  private keep(): void {
    const programId = this.programId();
    // Without a length nothing tells how much it is: what was kept before stays.
    if (programId && this.length()) this.traits.keepPlayed?.(programId, Math.round(this.played()));
  }

  /** Lets go of the file too. */
  private stop(): void {
    this.latest = undefined;
    this.element?.pause();
    this.element?.removeAttribute('src');
    this.element?.load();
  }
}
