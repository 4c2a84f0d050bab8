/** How much of a medium was played, in percent, counted in whole seconds. */
export function playedShare(position: number, length: number | undefined): number {
  const whole = Math.round(length ?? 0);
  return whole > 0 ? Math.min(Math.max((Math.round(position) / whole) * 100, 0), 100) : 0;
}

export const isOver = (position: number, length: number | undefined): boolean => playedShare(position, length) === 100;
