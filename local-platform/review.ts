import type { Data } from './data';

/** Until somebody of the platform has looked at what was submitted: longer than a test takes. */
const TIME_TO_REVIEW = 60_000;

/** Lets the platform pass what somebody has submitted; what was withdrawn meanwhile has to be left alone. */
export function afterReview({ reviews }: Data, pass: () => void): void {
  const end = () => {
    if (reviews.delete(end)) pass();
  };
  reviews.add(end);
  setTimeout(end, TIME_TO_REVIEW).unref();
}

/** Passes at once whatever waits: for tests. */
export function reviewAll({ reviews }: Data): void {
  for (const end of reviews) end();
}
