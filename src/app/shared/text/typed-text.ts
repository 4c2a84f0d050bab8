/** Line breaks and wider gaps as markup shows them. */
export const keepGaps = (markup: string): string => markup.replace(/\r?\n/g, '<br>').replaceAll('  ', '&ensp;');

/** What a user has typed, as the platform keeps it: markup that shows the same. */
export const typedMarkup = (text: string): string =>
  keepGaps(text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;'));

/** The way back, for a field in which it is changed. Of markup from elsewhere only the lines are left. */
export const typedText = (markup: string): string =>
  markup
    .replace(/<br\s*\/?>|<\/(p|div)>(?=.)/gis, '\n')
    .replace(/<\/?[a-z][^>]*>/gi, '')
    .replaceAll('&ensp;', '  ')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>')
    .replaceAll('&amp;', '&');
