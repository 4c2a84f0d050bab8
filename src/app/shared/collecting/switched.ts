import { Directive, effect, inject, output, signal, untracked } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { onShownAgain } from '../loading/shown-again';

/**
 * A button that a user has switched on or off for something. What holds is asked for whenever the page is shown, and
 * anew for another thing or another user; a visitor has switched nothing on.
 */
@Directive({ host: { '(click)': 'tap()' } })
export abstract class Switched<Thing> {
  private readonly state = signal(false);
  readonly on = this.state.asReadonly();
  /** The platform is being asked to switch it. */
  readonly asked = output<boolean>();
  /** The user has just switched it himself. */
  readonly switched = output<boolean>();

  private readonly http = inject(HttpUtil);
  /** Stands for the latest question what holds, until the user answers it himself. */
  private latest?: object;

  protected abstract readonly thing: Thing | undefined;
  /** Undefined when it can't be told. */
  protected abstract isOn(thing: Thing): Promise<boolean | undefined>;
  /** Gives what holds afterwards, and shows it as soon as the platform is asked. */
  protected abstract switch(thing: Thing, on: boolean, show: (on: boolean) => void): Promise<boolean>;

  constructor() {
    effect(() => {
      const { thing } = this;
      const viewer = this.http.viewer();
      untracked(() => {
        this.state.set(false);
        void this.look(thing, viewer);
      });
    });
    onShownAgain(() => this.look(this.thing, this.http.viewer()));
  }

  protected async tap(): Promise<void> {
    const { thing } = this;
    if (!thing) return;
    const before = this.on();
    let shown = before;
    const show = (on: boolean) => {
      shown = on;
      if (thing !== this.thing) return;
      this.latest = undefined;
      this.state.set(on);
    };
    const on = await this.switch(thing, before, (on) => {
      show(on);
      this.asked.emit(on);
    });
    // Refused, it goes back.
    if (on !== shown) show(on);
    if (on !== before && thing === this.thing) this.switched.emit(on);
  }

  private async look(thing: Thing | undefined, viewer: string): Promise<void> {
    const asked = (this.latest = {});
    if (!thing || !viewer) return;
    const on = await this.isOn(thing);
    // Late where the user has tapped since, another thing is shown or somebody else has signed in.
    if (asked === this.latest && on !== undefined) this.state.set(on);
  }
}
