/** The address of a web page as people type it, with blanks and without a scheme. */
export function webLink(typed: string): string {
  const link = typed.replace(/\s/g, '');
  return !link || /^https?:\/\//i.test(link) ? link : `http://${link}`;
}
