import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { type ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { loadFailure, UNREACHABLE } from '../../../core/reason-of';
import { PagedList } from '../../../shared/lists/paged-list';
import { ImgService } from '../../../shared/media/img.service';
import { singleMedium } from '../body/block-list';
import { inHand, type ListedProgram, PAGE_SIZE } from '../programs-in-hand';
import { isOver, playedShare } from './played-share';

/** In what the player for readers and that for publishers differ. */
export interface PlayerTraits {
  program(programId: string): Promise<ApiResult<AlbumProgram>>;
  /** Why a program stays closed, or without one what the album says of itself. Nothing for what opens. */
  refusal?(program?: AlbumProgram): Promise<string | undefined>;
  /** How much of a program was played before, in percent. */
  playedBefore?(programId: string): number;
  /** Hears it before another one comes, and before the page or the client is left. */
  keepPlayed?(programId: string, percent: number): void;
  /** A program that is no single film or sound. */
  readInstead(program: AlbumProgram): void;
}

/** What is played first. */
export interface FirstMedium {
  albumId: string;
  /** The program itself, or the one that `block` belongs to; empty for the album's own. */
  programId: string;
  /** A part of a program or of an album, with its title. Without it the whole program is played. */
  block?: ContentBlock;
  title?: string;
}

/** Plays the films and sounds of an album. For a field of a page, which shows it with `<app-player>`. */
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
  /** The program from whose place in the list the next one is counted. */
  private at = '';
  /** Where the medium begins, in percent. */
  private beginsAt = 0;
  /** The element is where it should be: until then it tells of the start, or of the medium before. */
  private isInPlace = false;

  /** Those of the album, as far as they are here. */
  readonly programs = new PagedList<ListedProgram>(
    PAGE_SIZE,
    (pageNum, pageSize) =>
      this.http.getData('infomanage/contentalbum/showalbumprogramlist', { albumId: this.albumId, pageNum, pageSize }),
    'empty page',
  );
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
    const { albumId, programId, block, title = '' } = first;
    this.first = first;
    if (albumId !== this.albumId) {
      this.albumId = albumId;
      this.programs.clear();
      this.programs.goOnAfter(inHand(albumId));
    }
    this.at = programId;
    if (!block) return this.bring(programId);
    const request = (this.latest = {});
    this.marked.set(programId);
    const refusal = await this.refusalOf(programId);
    if (request !== this.latest) return;
    if (refusal) return this.dialogs.showToast(refusal);
    this.take(block, programId, title);
  }

  /** When the page is shown again: goes on with the program that was played last. A block begins anew. */
  async resume(first: FirstMedium): Promise<void> {
    const [programId, at] = [this.programId(), this.at];
    const begun = this.begin(first.block || !programId ? first : { ...first, programId });
    // One that was read instead keeps its place in the list: the next one is counted from there.
    if (programId && at !== programId) {
      this.at = at;
      this.marked.set(at);
    }
    await begun;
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

  /** To the program before or after this one. */
  async step(by: 1 | -1): Promise<void> {
    await this.changing.run(async () => {
      this.pause();
      this.keep();
      const none = () => void this.dialogs.showToast(by < 0 ? '没有上一集了！' : '没有下一集了！');
      if (!this.programId()) return none();
      const { programs, latest } = this;
      // The list is read as far as what plays, of which whoever came by a link has brought none, and as the next one.
      while (this.index < 0 || (by > 0 && !programs.rows[this.index + 1])) {
        if (programs.ended) return none();
        const page = await programs.next();
        // Something else plays by now, or nothing: the page was left.
        if (latest !== this.latest) return;
        if (!page.success) return this.dialogs.showToast(loadFailure(page));
      }
      const program = programs.rows[this.index + by];
      if (program) await this.bring(program.programId);
      else none();
    });
  }

  async select({ programId }: ListedProgram): Promise<void> {
    await this.changing.run(async () => {
      this.keep();
      this.at = programId;
      await this.bring(programId);
    });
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

  /** Why a part of a program, or of the album itself, stays closed. */
  private async refusalOf(programId: string): Promise<string | undefined> {
    if (!(await this.traits.refusal?.()) || !programId) return this.traits.refusal?.();
    const reply = await this.traits.program(programId);
    return reply.success ? this.traits.refusal?.(reply.data) : loadFailure(reply);
  }

  private get index(): number {
    return this.programs.rows.findIndex(({ programId }) => programId === this.at);
  }

  /** Marks a program, and plays it once it is here. */
  private async bring(programId: string): Promise<void> {
    const request = (this.latest = {});
    this.marked.set(programId);
    this.loading.set(true);
    const reply = await this.traits.program(programId);
    if (request === this.latest) await this.show(reply, request);
  }

  private async show(reply: ApiResult<AlbumProgram>, request: object): Promise<void> {
    const refusal = reply.success ? await this.traits.refusal?.(reply.data) : loadFailure(reply);
    if (request !== this.latest) return;
    if (!reply.success || refusal) {
      this.loading.set(false);
      return this.dialogs.showToast(refusal!);
    }
    this.isListOpen.set(false);
    const program = reply.data;
    const medium = singleMedium(program.contentList);
    if (this.marked() === program.programId) this.at = program.programId;
    if (!medium) {
      this.loading.set(false);
      return this.traits.readInstead(program);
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
  }

  private fail(): void {
    this.isPlaying.set(false);
    this.loading.set(false);
    if (this.latest) void this.dialogs.showToast(UNREACHABLE);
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
