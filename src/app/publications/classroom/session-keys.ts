// What the pages of the classroom leave for each other in the session storage.

/** The program that was opened last: its row is marked. */
export const PLAYED_PROGRAM = 'playedProgramId';
/** How many rows the list of programs had then. */
export const PROGRAMS_LOADED = 'programListLength';
