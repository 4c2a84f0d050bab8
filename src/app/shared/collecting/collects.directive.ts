import { Directive, inject, input } from '@angular/core';
import type { Collectable } from '../../../api/commons';
import { CollectAndFollow, collectionQuestion, type Question } from './collect-and-follow';
import { Switched } from './switched';

/** The collect button of a detail page: `<button #heart="collects" [collects]="thing()">{{ heart.on() ? … : … }}</button>` */
@Directive({ selector: 'button[collects]', exportAs: 'collects' })
export class CollectsDirective extends Switched<Collectable> {
  /** Nothing until the page knows what it shows. */
  readonly collects = input.required<Collectable | undefined>();
  /** What is asked before it is taken back. */
  readonly question = input<Question>(collectionQuestion);
  private readonly service = inject(CollectAndFollow);

  protected get thing(): Collectable | undefined {
    return this.collects();
  }

  protected isOn({ beColId }: Collectable): Promise<boolean | undefined> {
    return this.service.isCollected(beColId);
  }

  protected switch(thing: Collectable, on: boolean, show: (on: boolean) => void): Promise<boolean> {
    return this.service.tapCollect(thing, on, this.question(), show);
  }
}
