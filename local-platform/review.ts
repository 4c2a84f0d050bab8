/** Until somebody of the platform has looked at what was submitted. */
const TIME_TO_REVIEW = 60_000;

/** Lets the platform pass what a company has submitted; whoever has withdrawn it meanwhile has to be left alone. */
export function afterReview(pass: () => void): void {
  setTimeout(pass, TIME_TO_REVIEW).unref();
}
