// For icons that the icon library lacks, and for those of the first screen: the library comes in one piece with the icons
// of all pages, which the first screen would have to wait for.

const svg = (shape: string, look: string) =>
  `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${look}>${shape}</svg>`;

export const outline = (shape: string): string =>
  svg(shape, 'fill="none" stroke="currentColor" stroke-width="1.7" stroke-linejoin="round"');
export const filled = (shape: string): string =>
  svg(shape, 'fill="currentColor" stroke="currentColor" stroke-width="1.7" stroke-linejoin="round"');
