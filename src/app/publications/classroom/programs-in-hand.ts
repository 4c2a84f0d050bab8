import type { AlbumProgram } from '../../../api/classroom';
import { readJson } from '../../shared/text/json';

const KEY = 'programList';

/** What the pages behind a list need of its programs. */
export type ListedProgram = Pick<AlbumProgram, 'programId' | 'programTitle'>;

/** The programs of an album that are here, with the last page of the list. */
export interface ProgramsInHand {
  pageNum: number;
  programs: ListedProgram[];
}

const listed = ({ programId, programTitle }: ListedProgram): ListedProgram => ({ programId, programTitle });

/** Leaves the list for the page that opens next: an address has no room for it, and is shared. */
export function handOver(albumId: string, { pageNum, programs }: ProgramsInHand): void {
  sessionStorage.setItem(KEY, JSON.stringify({ albumId, pageNum, programs: programs.map(listed) }));
}

/** Nothing is in hand for whoever comes by a link. */
export function inHand(albumId: string): ProgramsInHand {
  const kept = readJson<ProgramsInHand & { albumId: string }>(sessionStorage.getItem(KEY));
  return kept?.albumId === albumId ? kept : { pageNum: 0, programs: [] };
}
