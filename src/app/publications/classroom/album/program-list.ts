import { inject } from '@angular/core';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { atHand } from '../../../core/own-storage';
import { PagedList } from '../../../shared/lists/paged-list';
import { PAGE_SIZE } from '../programs-in-hand';
import { PLAYED_PROGRAM, PROGRAMS_LOADED } from '../session-keys';

/** The programs of an album, for a field of a page. */
export class ProgramList extends PagedList<AlbumProgram, string> {
  /** Pages that were asked for together. */
  private ahead: Promise<ApiResult<AlbumProgram[]>>[] = [];
  /** The program that was opened last. */
  played = '';

  constructor() {
    const http = inject(HttpUtil);
    super(
      PAGE_SIZE,
      (pageNum, pageSize, albumId) =>
        http.getData('infomanage/contentalbum/showalbumprogramlist', { albumId, pageNum, pageSize }),
      'empty page',
    );
  }

  /** Whenever the page is shown: as many rows as there were before, all at once so that nothing jumps. */
  async show(albumId: string): Promise<void> {
    const rows = Number(taken(PROGRAMS_LOADED)) || this.rows.length;
    const pages = Math.ceil(rows / PAGE_SIZE) || 1;
    this.played = taken(PLAYED_PROGRAM) || this.played;
    this.query = albumId;
    const ahead = Array.from({ length: pages }, (_, index) => super.ask(index + 1));
    this.ahead = ahead;
    if (pages > 1) await Promise.all(ahead);
    for (let page = 1; page <= pages && ahead === this.ahead; page++) {
      await (page === 1 ? this.restart(albumId) : this.next());
    }
    if (ahead === this.ahead) this.ahead = [];
  }

  /** Before the page is left for one of them. */
  leaveFor(programId: string): void {
    atHand.write(PROGRAMS_LOADED, String(this.rows.length));
    atHand.write(PLAYED_PROGRAM, programId);
  }

  protected override ask(pageNum: number, pageSize?: number): Promise<ApiResult<AlbumProgram[]>> {
    return this.ahead[pageNum - 1] ?? super.ask(pageNum, pageSize);
  }
}

function taken(key: string): string | null {
  const value = atHand.read(key);
  atHand.remove(key);
  return value;
}
