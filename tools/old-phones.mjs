// What browsers have learned since the oldest phones that `.browserslistrc` names, as paths below `window`. The linter
// names what the client calls of it; the journeys run without any of it, which also shows what a library calls.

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
