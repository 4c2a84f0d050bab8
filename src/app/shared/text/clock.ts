import { computed, type Signal } from '@angular/core';
import { turns } from '../turns';

/**
 * The time in ms, second by second while the component is on the screen, and no longer once another page covers it. What
 * counts down is computed from it: `dateDiff(this.now(), until)`. For fields of a component.
 */
export function clock(): Signal<number> {
  const second = turns(() => 1000);
  return computed(() => (second(), Date.now()));
}
