/** What the user has to be told first of a form that isn't complete: `firstFailure([!title, '请填写标题！'], …)`. */
export const firstFailure = (...checks: [fails: unknown, message: string][]): string | undefined =>
  checks.find(([fails]) => fails)?.[1];
