// Imports point one way: features → shared → core → phone. A feature lends others what lies in a folder "lent", and
// everything else of it is reached through its routes.
import { dirname, join, relative, sep } from 'node:path';
import { root } from './steps.mjs';

const layers = ['phone', 'core', 'shared'];

/** The folder below src/app that a file belongs to, or the top folder elsewhere. */
function placeOf(/** @type {string} */ file) {
  const [top, app, below] = relative(root, file).split(sep);
  const area = top === 'src' && app === 'app' ? below : undefined;
  return { top, area, layer: layers.includes(area) ? layers.indexOf(area) : layers.length };
}

/** Says what's wrong with an import, if anything. */
function complaint(/** @type {string} */ from, /** @type {string} */ to, /** @type {boolean} */ typesOnly) {
  const user = placeOf(from);
  const used = placeOf(to);
  if (user.top === 'src' && used.top === 'local-platform') return 'The client never needs the local platform.';
  if (user.top === 'local-platform' && used.area && !typesOnly) {
    return "The local platform shares the client's types, not its logic.";
  }
  if (!user.area || !used.area || user.area === used.area) return undefined;
  if (used.layer > user.layer)
    return `"${user.area}" must not need "${used.area}": imports go features → ${[...layers].reverse().join(' → ')}.`;
  if (used.layer === layers.length && !to.split(sep).includes('lent')) {
    return `"${used.area}" lends only what lies in its folder "lent". Its pages are reached through their routes.`;
  }
  return undefined;
}

/** @type {import('eslint').Rule.RuleModule} */
export const importDirections = {
  create(context) {
    /** @param {any} node */
    const check = (node) => {
      // The route table loads every feature, and that alone.
      if (context.filename.endsWith('routes.ts')) return;
      const path = node.source?.value;
      if (typeof path !== 'string' || !path.startsWith('.')) return;
      const message = complaint(context.filename, join(dirname(context.filename), path), node.importKind === 'type');
      if (message) context.report({ node, message });
    };
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};
