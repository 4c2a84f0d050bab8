/**
 * Wraps bare SVG shapes into data addresses, so that they can be registered by name like the icons
 * of a set. Shapes are drawn as strokes in a 24 × 24 box and take `currentColor` rather than a
 * colour of their own.
 */
const drawn = (shape: string) =>
  `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${shape}</svg>`;

/** Where shares go to, as far as the icon set has nothing for it. */
export const SHARE_ICONS = {
  'share-mini': drawn('<path d="M12 8.5V15a3.2 3.2 0 1 1-3.2-3.2M12 15.5V9a3.2 3.2 0 1 1 3.2 3.2"/>'),
  'share-qq': drawn(
    '<path d="M12 3.5c-3.3 0-5 2.4-5 5.3 0 1-.1 1.7-.6 2.7-1 1.7-1.9 3.2-1.4 4.6.5.7 1.3-.2 1.8-.9.3 1.2.9 2 1.6 2.7-1 .4-1.4 2 .6 2.3 1.2.2 2.4-.3 3-.9.6.6 1.8 1.1 3 .9 2-.3 1.6-1.9.6-2.3.7-.7 1.3-1.5 1.6-2.7.5.7 1.3 1.6 1.8.9.5-1.4-.4-2.9-1.4-4.6-.5-1-.6-1.7-.6-2.7 0-2.9-1.7-5.3-5-5.3Z"/><path d="M7.5 11.5c2.7 1.5 6.3 1.5 9 0"/>',
  ),
};
