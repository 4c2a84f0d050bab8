interface LoadingNotes {
  isFirstLoad?: 'Y' | 'N';
  isNeedReloadData?: 'Y' | 'N';
}

/**
 * Notes in the session storage whether orders and the cart have been seen since the last sign-in. For others than this
 * client's own pages, which follow who is signed in.
 */
export function noteLoading(notes: LoadingNotes): void {
  for (const [name, value] of Object.entries(notes)) sessionStorage.setItem(name, value);
}
