/** Whether two records say the same: what hangs on the one stays when the other takes its place. */
export const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);
