const drawn = (shape: string) =>
  `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${shape}</svg>`;

/** Where shares go to, as far as the icon set has nothing for it. */
export const SHARE_ICONS = {
  'share-mini': drawn(
    '<path d="M12 8.500V15a3.200 3.200 0 1 1-3.200-3.200M12 15.500V9a3.200 3.200 0 1 1 3.200 3.200"/>',
  ),
  'share-qq': drawn(
    '<path d="M12 3.500c-3.300 0-5 2.400-5 5.300 0 1-.1 1.700-.6 2.700-1 1.700-1.900 3.200-1.400 4.600.5.700 1.300-.2 1.800-.9.300 1.200.9 2 1.600 2.700-1 .4-1.400 2 .6 2.300 1.200.2 2.400-.3 3-.9.600.6 1.800 1.100 3 .9 2-.3 1.600-1.900.6-2.300.7-.7 1.300-1.500 1.600-2.700.5.700 1.300 1.600 1.800.9.500-1.400-.4-2.900-1.400-4.600-.5-1-.6-1.700-.6-2.700 0-2.900-1.700-5.300-5-5.300Z"/><path d="M7.500 11.500c2.700 1.500 6.300 1.500 9 0"/>',
  ),
};
