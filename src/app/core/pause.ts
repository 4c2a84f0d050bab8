/** Ends after so many ms. */
export const pause = (time: number): Promise<void> => new Promise((done) => setTimeout(done, time));

/** Ends with the work, or without its result after so many ms. The work goes on. */
export const within = <T>(time: number, work: Promise<T>): Promise<T | void> => Promise.race([work, pause(time)]);

/** Ends when the browser has nothing else to do. Not every web view tells: there it is a moment later. */
export const idle = (): Promise<unknown> =>
  new Promise((done) => ('requestIdleCallback' in window ? requestIdleCallback(done) : setTimeout(done, 200)));

/** Ends when what has just changed stands on the screen. Nothing is drawn behind another app: there it ends at once. */
export const drawn = (): Promise<void> =>
  new Promise((done) => (document.hidden ? done() : requestAnimationFrame(() => setTimeout(done))));
