// What browsers have learned since the oldest phones that `.browserslistrc` names, as paths below `window`. The linter
// names what the client calls of it; the journeys run without any of it, which also shows what a library calls. Of the
// styles the linter alone knows.
import { comment } from './shared-colours.mjs';

/** `src/polyfills.ts` gives these to the phones that lack them. */
export const given = [
  'AbortSignal.timeout',
  'Array.prototype.at',
  'Array.prototype.findLast',
  'Array.prototype.findLastIndex',
  'Array.prototype.toSpliced',
  'Array.prototype.with',
  'Object.hasOwn',
  'String.prototype.at',
  'structuredClone',
];

export const lacking = [
  'AbortSignal.any',
  'AbortSignal.prototype.reason',
  'AbortSignal.prototype.throwIfAborted',
  'Array.fromAsync',
  'Array.prototype.toReversed',
  'Array.prototype.toSorted',
  'Blob.prototype.bytes',
  'BroadcastChannel',
  'CanvasRenderingContext2D.prototype.letterSpacing',
  'CanvasRenderingContext2D.prototype.roundRect',
  'CompressionStream',
  'Crypto.prototype.randomUUID',
  'DecompressionStream',
  'Document.prototype.caretPositionFromPoint',
  'Document.prototype.startViewTransition',
  'Element.prototype.checkVisibility',
  'Element.prototype.getHTML',
  'Element.prototype.setHTMLUnsafe',
  'HTMLElement.prototype.attachInternals',
  'HTMLElement.prototype.popover',
  'HTMLElement.prototype.showPopover',
  'HTMLFormElement.prototype.requestSubmit',
  'HTMLInputElement.prototype.showPicker',
  'Headers.prototype.getSetCookie',
  'Intl.supportedValuesOf',
  'Iterator',
  'Map.groupBy',
  'Navigator.prototype.locks',
  'Navigator.prototype.userActivation',
  'Navigator.prototype.wakeLock',
  'Object.groupBy',
  'OffscreenCanvas',
  'Promise.try',
  'Promise.withResolvers',
  'Response.prototype.bytes',
  'Set.prototype.difference',
  'Set.prototype.intersection',
  'Set.prototype.isSubsetOf',
  'Set.prototype.union',
  'String.prototype.isWellFormed',
  'URL.canParse',
  'URL.parse',
  'requestIdleCallback',
];

/** What a name in the code may stand for: "URL.canParse", "checkVisibility" of any element. */
const nameOf = (/** @type {string} */ path) => path.split('.prototype.').at(-1);

const names = new Map(lacking.map((path) => [nameOf(path), path]));

/** @type {import('eslint').Rule.RuleModule} */
export const oldPhones = {
  create(context) {
    const { program, getSymbolAtLocation } = context.sourceCode.parserServices;
    /** Not a function of the client's own that happens to have the name. */
    const isBuiltIn = (/** @type {any} */ node) =>
      getSymbolAtLocation(node)?.declarations?.some((/** @type {any} */ place) =>
        program.isSourceFileDefaultLibrary(place.getSourceFile()),
      );
    return {
      /** @param {any} node */
      'MemberExpression > Identifier.property, CallExpression > Identifier.callee, NewExpression > Identifier.callee'(
        node,
      ) {
        const { parent } = node;
        const owner = parent.type === 'MemberExpression' && parent.object.name;
        const path = names.get(`${owner}.${node.name}`) ?? names.get(node.name);
        // Asked for before: `'requestIdleCallback' in window`.
        const isAskedFor = context.sourceCode.text.includes(`'${node.name}' in `);
        if (!path || isAskedFor || !isBuiltIn(node)) return;
        context.report({
          node,
          message: `The oldest phones lack "${path}": see .browserslistrc and src/polyfills.ts.`,
        });
      },
    };
  },
};

/**
 * Selectors, values and units that the oldest phones don't know: a rule or a line with one of them is void there, and so
 * is each selector beside it. What only adds something, such as `text-wrap` or `scrollbar-width`, may stand.
 */
const styles = {
  ':has(': /:has\(/,
  ':dir(': /:dir\(/,
  ':focus-visible': /:focus-visible/,
  ':user-invalid': /:user-(in)?valid/,
  ':nth-child(… of …)': /:nth-(last-)?child\([^)]* of /,
  subgrid: /\bsubgrid\b/,
  'color-mix(': /\bcolor-mix\(/,
  'overflow: clip': /\boverflow(-[xy])?:[^;]*\bclip\b/,
  'translate:, rotate: and scale: in place of transform': /[{;\s](translate|rotate|scale):\s/,
  'the unit lh': /\dr?lh\b/,
  'units of the small, large and dynamic viewport': /\d[sld]v(h|w|i|b|min|max)\b/,
  'container queries and their units': /@container\b|\dcq(w|h|i|b|min|max)\b/,
  '@layer and @scope': /@(layer|scope)\b/,
};

const blank = (/** @type {string} */ text) => text.replace(/\S/g, ' ');

/** @type {import('eslint').Rule.RuleModule} */
export const oldPhoneStyles = {
  create(context) {
    const { sourceCode } = context;
    const check = (/** @type {string} */ text, start = 0) => {
      // What is asked for before may stand too.
      const plain = text.replace(comment, blank).replace(/@supports[^{]*\{(?:[^{}]|\{[^{}]*\})*\}/g, blank);
      for (const [name, pattern] of Object.entries(styles)) {
        const index = plain.search(pattern);
        if (index < 0) continue;
        const loc = sourceCode.getLocFromIndex(start + index);
        context.report({ loc, message: `The oldest phones don't know ${name}: see .browserslistrc.` });
      }
    };
    return {
      Program() {
        if (context.filename.endsWith('.scss')) check(sourceCode.text);
      },
      /** @param {any} node */
      'Decorator[expression.callee.name="Component"] Property[key.name="styles"]'(node) {
        check(sourceCode.getText(node.value), node.value.range[0]);
      },
    };
  },
};

/** Lets rules read style sheets as mere text. */
export const asText = {
  parse: (/** @type {string} */ text) => {
    const lines = text.split('\n');
    const loc = { start: { line: 1, column: 0 }, end: { line: lines.length, column: lines.at(-1)?.length ?? 0 } };
    return { type: 'Program', sourceType: 'module', body: [], tokens: [], comments: [], range: [0, text.length], loc };
  },
};
