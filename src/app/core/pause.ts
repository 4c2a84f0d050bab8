/** Ends after so many ms. */
export const pause = (time: number): Promise<void> => new Promise((done) => setTimeout(done, time));

/** Ends when the browser has nothing else to do. Not every web view tells: there it is a moment later. */
export const idle = (): Promise<unknown> =>
  new Promise((done) => ('requestIdleCallback' in window ? requestIdleCallback(done) : setTimeout(done, 200)));
