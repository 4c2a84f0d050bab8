import { booleanAttribute, Directive, inject, input } from '@angular/core';
import type { Followable } from '../../../api/commons';
import { CollectAndFollow } from './collect-and-follow';
import { Switched } from './switched';

/** The follow button of a company: `<button #follow="follows" [follows]="seller()">{{ follow.on() ? … : … }}</button>` */
@Directive({ selector: 'button[follows]', exportAs: 'follows' })
export class FollowsDirective extends Switched<Followable> {
  /** Nothing until the page knows whom it shows. */
  readonly follows = input.required<Followable | undefined>();
  /** Speaks of all companies in the same words. */
  readonly plain = input(false, { transform: booleanAttribute });
  private readonly service = inject(CollectAndFollow);

  protected get thing(): Followable | undefined {
    return this.follows();
  }

  protected isOn(company: Followable): Promise<boolean | undefined> {
    return this.service.isFollowed(company);
  }

  protected switch(company: Followable, on: boolean, show: (on: boolean) => void): Promise<boolean> {
    return this.service.tapFollow(company, on, this.plain(), show);
  }
}
