import type { AlbumProgram } from '../../../api/classroom';
import { atHand } from '../../core/own-storage';
import { readJson } from '../../shared/text/json';

const KEY = 'programList';

/** What the pages behind a list need of its programs. */
export type ListedProgram = Pick<AlbumProgram, 'programId' | 'programTitle'>;

/** Programs of an album on a page of their list. */
export const PAGE_SIZE = 20;

/** For addresses: the place of a program among those that are here, and the last page of them. */
export function placeInList(rows: readonly ListedProgram[], programId?: string): { index?: number; pageNum: number } {
  const index = rows.findIndex((row) => row.programId === programId);
  return { ...(index >= 0 && { index }), pageNum: Math.ceil(rows.length / PAGE_SIZE) || 1 };
}

/** Leaves the programs of an album for the page that opens next: an address has no room for them, and is shared. */
export function handOver(albumId: string, rows: readonly ListedProgram[]): void {
  const programs = rows.map(({ programId, programTitle }) => ({ programId, programTitle }));
  atHand.write(KEY, JSON.stringify({ albumId, programs }));
}

/** Those that are here. There are none for whoever comes by a link. */
export function inHand(albumId: string): ListedProgram[] {
  const kept = readJson<{ albumId: string; programs: ListedProgram[] }>(atHand.read(KEY));
  return kept && kept.albumId === albumId ? kept.programs : [];
}
