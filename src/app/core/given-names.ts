/** Names in the session storage under which others may look too. They know of no owner: with their user they all go. */
const GIVEN = [
  'playedProgramId',
  'programListLength',
  'goFashionClassroom',
  'homeItem',
  'isRefreshHomePage',
  'sizeArray',
];

export const isGiven = (name: string): boolean => GIVEN.includes(name);

export function dropGiven(): void {
  for (const name of GIVEN) sessionStorage.removeItem(name);
}
