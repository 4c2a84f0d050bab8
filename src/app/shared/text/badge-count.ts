/** What a badge has room for: "99+" above 99. */
export const badgeCount = (count: number): number | '99+' => (count > 99 ? '99+' : count);
