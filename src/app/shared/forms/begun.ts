import { atHand } from '../../core/own-storage';

/**
 * For a field of a form that writes something new: under which id the platform has it by now, also where the phone has
 * loaded the client anew since.
 */
export class Begun {
  /** It lies beside the form's address in the browser's history, as the next new one has another. */
  private readonly name: string = history.state?.form ?? `begun-${Date.now()}`;
  readonly id = atHand.read(this.name) ?? undefined;

  constructor() {
    history.replaceState({ ...history.state, form: this.name }, '');
  }

  /** Once it is stored. The browser may be on another page by then. */
  becomes(id: string): void {
    atHand.write(this.name, id);
  }
}
