/** Ends after so many ms. */
export const pause = (time: number): Promise<void> => new Promise((done) => setTimeout(done, time));

/** Ends when the browser has nothing else to do. Not every web view tells: there it is a moment later. */
export const idle = (): Promise<unknown> =>
  new Promise((done) => ('requestIdleCallback' in window ? requestIdleCallback(done) : setTimeout(done, 200)));

/** Ends when what has just changed stands on the screen. Nothing is drawn behind another app: there it ends at once. */
export const drawn = (): Promise<void> =>
  new Promise((done) => (document.hidden ? done() : requestAnimationFrame(() => setTimeout(done))));
