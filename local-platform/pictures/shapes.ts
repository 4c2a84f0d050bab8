/** A point to go to, straight ([x, y]) or by a curve ([x1, y1, x2, y2, x, y]). */
type Step = [number, number] | [number, number, number, number, number, number];

const isCurve = (step: Step): step is [number, number, number, number, number, number] => step.length === 6;
const round = (value: number) => Math.round(value * 10) / 10;
const command = (step: Step) => `${isCurve(step) ? 'C' : 'L'}${step.map(round).join(' ')}`;

/** A closed outline that is the same on both sides: `steps` lead from `start` down its right side. */
export function mirrored(start: [number, number], ...steps: Step[]) {
  const points = [start, ...steps.map((step) => step.slice(-2) as [number, number])];
  const back = steps
    .map((step, index): Step => {
      const [x, y] = points[index];
      return isCurve(step) ? [-step[2], step[3], -step[0], step[1], -x, y] : [-x, y];
    })
    .reverse();
  const [endX, endY] = points[points.length - 1];
  return `M${start.map(round).join(' ')}${steps.map(command).join('')}L${round(-endX)} ${round(endY)}${back.map(command).join('')}Z`;
}

/** An open line through the steps. */
export const line = (start: [number, number], ...steps: Step[]) => `M${start.join(' ')}${steps.map(command).join('')}`;

/** Both a drawing for the right side and its mirror image. */
export const bothSides = (drawing: string) => `${drawing}<g transform="scale(-1 1)">${drawing}</g>`;

/** The colour, mixed with black (below 0) or white (above 0). */
export function tone(colour: string, by: number) {
  const target = by < 0 ? 0 : 255;
  const parts = colour.match(/[0-9a-f]{2}/gi)!.map((part) => parseInt(part, 16));
  return `#${parts
    .map((part) =>
      Math.round(part + (target - part) * Math.abs(by))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
