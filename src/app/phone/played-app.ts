/*
 * Builds a modal dialog out of what was handed over and turns the person's click into a promise.
 * The two outcome buttons resolve it with done true or false; every other way of closing rejects
 * it with the code CANCELLED, which answerOf reports as cancelled. Each call makes its own dialog,
 * which takes itself off the page when it closes. Telling the platform of a payment is a separate
 * step that playApp doesn't take.
 */
import { CANCELLED } from './other-app';

const apps = {
  wechat: { name: '微信', colour: '#07c160' },
  alipay: { name: '支付宝', colour: '#1677ff' },
  qq: { name: 'QQ', colour: '#12a4f5' },
};

/** What the other app shows of what it was handed. */
export interface Handed {
  heading: string;
  card?: { title: string; text: string; picture?: string; poster?: string; address?: string; label?: string };
  /**
   * Shown behind a ￥ sign, so it comes without one: "12.50" becomes "￥12.50". Empty or missing,
   * the line is left out.
   */
  amount?: string;
  /** A name to sign in with, which the person can change. */
  account?: string;
  /** The words on the buttons that complete and refuse. */
  done: string;
  refused: string;
}

/** Tells the platform that an order is paid, as the payment app's own server would. */
export async function tellPaid(address: unknown): Promise<void> {
  // Without an address nothing is sent and the call still succeeds.
  if (address) await fetch(String(address), { method: 'POST' });
}

/**
 * Plays another app in a browser: a sheet shows what was handed over, and the person completes or refuses it.
 * Rejects when the person cancels.
 */
export function playApp(app: keyof typeof apps, handed: Handed): Promise<{ done: boolean; account: string }> {
  const { name, colour } = apps[app];
  const { heading, card, amount, account, done, refused } = handed;

  const dialog = document.createElement('dialog');
  dialog.className = 'played-app';
  // The header and the main button take their background from this property, so one style sheet
  // serves all the apps.
  dialog.style.setProperty('--app-colour', colour);
  dialog.setAttribute('aria-label', name);

  // Texts go in as textContent, so markup in a title or description shows as plain characters. The
  // element is returned so that others can be put inside it.
  const add = (parent: Element, tag: string, className: string, text = '') => {
    const element = document.createElement(tag);
    element.className = className;
    element.textContent = text;
    parent.append(element);
    return element;
  };
  const addPicture = (parent: Element, className: string, address: string) => {
    (add(parent, 'img', className) as HTMLImageElement).src = address;
  };

  const style = document.createElement('style');
  // The rules live inside the dialog and leave the page together with it.
  style.textContent = styles;
  dialog.append(style);
  add(dialog, 'header', '', name);
  add(dialog, 'h2', '', heading);
  if (amount) add(dialog, 'p', 'amount', `￥${amount}`);
  // Compared with undefined and not by truth: an empty account still gives a field, in which the
  // person can type a name.
  const field = account === undefined ? undefined : (add(dialog, 'input', 'account') as HTMLInputElement);
  if (field) {
    field.value = account!;
    field.setAttribute('aria-label', '微信号');
  }
  if (card) {
    const box = add(dialog, 'div', 'card');
    if (card.label) add(box, 'span', 'label', card.label);
    add(box, 'b', 'title', card.title);
    const row = add(box, 'div', 'row');
    add(row, 'p', 'text', card.text);
    if (card.picture) addPicture(row, 'picture', card.picture);
    if (card.poster) addPicture(box, 'poster', card.poster);
    if (card.address) add(box, 'p', 'address', card.address);
  }
  // Added after the card, since the order of these calls is the order on the sheet.
  const buttons = add(dialog, 'footer', '');

  return new Promise((resolve, reject) => {
    const choose = (label: string, className: string, end: () => void) =>
      add(buttons, 'button', className, label).addEventListener('click', () => {
        // The outcome has to be settled before the dialog closes, because closing ends in a
        // rejection.
        end();
        dialog.close();
      });
    // The name comes back trimmed, " anna " as "anna"; without a field it is empty.
    choose(done, 'main', () => resolve({ done: true, account: field?.value.trim() ?? '' }));
    choose(refused, '', () => resolve({ done: false, account: '' }));
    // Settles nothing itself and leaves the rejection to the close handler.
    choose('取消', '', () => undefined);
    // Also reached by the Escape key; after a choice the rejection has no effect.
    dialog.addEventListener('close', () => {
      dialog.remove();
      reject(Object.assign(new Error('用户取消'), { code: CANCELLED }));
    });
    // showModal throws for a dialog that isn't in the document, so it is appended first.
    document.body.append(dialog);
    dialog.showModal();
  });
}

/**
 * While a dialog is open these rules apply to the whole page, so each selector starts with
 * .played-app.
 */
const styles = `
.played-app { width: min(100vw, 9rem); max-width: none; max-height: 90vh; margin: auto auto 0; padding: 0 0 .32rem; border: 0;
  border-radius: .24rem .24rem 0 0; overflow: auto; font-size: .28rem; color: var(--ink); background: var(--ground); }
.played-app::backdrop { background: rgb(0 0 0 / 50%); }
.played-app header { padding: .24rem; color: var(--card); background: var(--app-colour); text-align: center; font-size: .32rem; font-weight: 600; }
.played-app h2 { margin: .32rem .32rem 0; font-size: .3rem; font-weight: 500; text-align: center; }
.played-app .amount { margin: .24rem 0; font-size: .64rem; font-weight: 700; text-align: center; }
.played-app .account { display: block; width: calc(100% - .64rem); height: .88rem; margin: .32rem; padding: 0 .24rem; border: 1px solid var(--line-2);
  border-radius: .16rem; font: inherit; background: var(--card); }
.played-app .card { margin: .24rem .32rem; padding: .24rem; border-radius: .16rem; background: var(--card); overflow-wrap: anywhere; }
.played-app .label { display: block; margin-bottom: .08rem; font-size: .22rem; color: var(--ink-3); }
.played-app .title { font-weight: 500; }
.played-app .row { display: flex; gap: .24rem; justify-content: space-between; margin-top: .08rem; }
.played-app .text { margin: 0; font-size: .24rem; color: var(--ink-2); }
.played-app .picture { width: 1rem; height: 1rem; flex: none; object-fit: cover; }
.played-app .poster { display: block; max-width: 100%; max-height: 45vh; margin: .16rem auto; }
.played-app .address { max-height: 1.4rem; margin: .16rem 0 0; overflow: auto; font-size: .2rem; color: var(--ink-3); }
.played-app footer { display: grid; gap: .16rem; padding: 0 .32rem; }
.played-app button { height: .88rem; border: 0; border-radius: .44rem; font: inherit; color: inherit; background: var(--card); }
.played-app button.main { color: var(--card); background: var(--app-colour); }
`;
