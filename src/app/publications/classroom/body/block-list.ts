import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import type { ContentBlock } from '../../../../api/infomanage';
import { BlockType, bodyMarkup } from '../../../shared/publications/body/content-blocks';
import { PublicationBody } from '../../../shared/publications/body/publication-body';

const isMedium = ({ contentType }: ContentBlock): boolean =>
  Number(contentType) === BlockType.VIDEO || Number(contentType) === BlockType.AUDIO;

/** A program that is nothing but one film or sound is played at once; any other is read first. */
export const singleMedium = (blocks: readonly ContentBlock[] | null | undefined): ContentBlock | undefined =>
  blocks?.length === 1 && isMedium(blocks[0]) ? blocks[0] : undefined;

/** The body of an album or of a program. Its films and sounds have a page of their own: `opened` says which is wanted. */
@Component({
  selector: 'app-block-list',
  imports: [PublicationBody],
  template: '<app-publication-body [html]="html()" />',
})
export class BlockList {
  readonly blocks = input.required<readonly ContentBlock[]>();
  readonly opened = output<ContentBlock>();

  protected readonly html = computed(() => bodyMarkup({ contentList: [...this.blocks()] }));

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    // Before the players of the body hear of the tap.
    element.addEventListener('click', (event) => this.tapped(event, element), { capture: true });
  }

  private tapped(event: MouseEvent, element: HTMLElement): void {
    const medium = (event.target as Element).closest('.ql-video-box, .ql-audio-page');
    if (!medium) return;
    event.stopPropagation();
    const place = [...element.querySelectorAll('.ql-video-box, .ql-audio-page')].indexOf(medium);
    this.opened.emit(this.blocks().filter(isMedium)[place]);
  }
}
