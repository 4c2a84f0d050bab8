import { cleanRichText } from '../../../shared/publications/body/rich-text';

/** Nothing in it loads or runs. */
function parsed(body: string): { template: HTMLTemplateElement; pictures: Element[] } {
  const template = document.createElement('template');
  template.innerHTML = cleanRichText(body);
  // Those on product cards belong to their cards.
  return { template, pictures: [...template.content.querySelectorAll('.ql-img')] };
}

/** Paths of the pictures in a stored body, from the first to the last. */
export const picturesOf = (body: string): string[] =>
  parsed(body).pictures.map((picture) => picture.getAttribute('src') ?? '');

/** The body with these pictures in the places of its own. */
export function withPictures(body: string, paths: string[]): string {
  const { template, pictures } = parsed(body);
  pictures.forEach((picture, index) => picture.setAttribute('src', paths[index]));
  return template.innerHTML;
}
