import { computed, Directive, effect, input, untracked } from '@angular/core';
import type { ContentBlock } from '../../../../api/infomanage';
import { handedOver } from '../../../core/handed-over';
import { onLeaving, onShownAgain } from '../../../shared/loading/shown-again';
import type { FirstMedium, ProgramPlayer } from './program-player';

/** The page of the player: what its address says is played as soon as it stands there, and rests while it is left. */
@Directive()
export abstract class PlayerPage {
  /** "1" for a whole program; otherwise what is in `content` is played. */
  readonly isOnly = input('');
  readonly albumId = input('');
  readonly programId = input('');
  readonly programTitle = input('');
  readonly content = input(undefined, { transform: handedOver<ContentBlock> });

  protected abstract readonly player: ProgramPlayer;

  protected readonly first = computed<FirstMedium>(() => ({
    albumId: this.albumId(),
    programId: this.programId(),
    title: this.programTitle(),
    block: this.isOnly() === '1' ? undefined : this.content(),
  }));

  constructor() {
    effect(() => {
      const first = this.first();
      untracked(() => void this.player.begin(first));
    });
    let left: FirstMedium;
    onLeaving(() => {
      left = this.first();
      this.player.leave();
    });
    // Another address has begun by itself.
    onShownAgain(() => left === this.first() && this.player.resume(left));
  }
}
