// Whoever comes to the sign-in from the choice of an identity keeps that one. Others than this client's own pages say so.
const KEY = 'comeFromChoiceIdentityPage';

export const isIdentityChosen = (): boolean => sessionStorage.getItem(KEY) === '1';

export function forgetChosenIdentity(): void {
  if (isIdentityChosen()) sessionStorage.removeItem(KEY);
}
