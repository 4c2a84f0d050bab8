// Imports point one way: areas → shared → core → phone. Areas don't know each other: what a second one needs moves to
// `shared`, and pages are reached through their routes.
import { dirname, join, relative, sep } from 'node:path';
import { root } from './steps.mjs';

const layers = ['phone', 'core', 'shared'];

/** The folder below src/app that a file belongs to, or the top folder elsewhere. */
function placeOf(/** @type {string} */ file) {
  const [top, app, area, ...below] = relative(root, file).split(sep);
  const isInArea = top === 'src' && app === 'app' && below.length > 0;
  return {
    top,
    area: isInArea ? area : undefined,
    layer: layers.includes(area) ? layers.indexOf(area) : layers.length,
  };
}

/** Says what's wrong with an import, if anything. */
function complaint(/** @type {string} */ from, /** @type {string} */ to, /** @type {boolean} */ typesOnly) {
  const user = placeOf(from);
  const used = placeOf(to);
  if (user.top === 'src' && used.top === 'local-platform') return 'The client never needs the local platform.';
  if (user.top === 'local-platform' && used.area && !typesOnly) {
    return "The local platform shares the client's types, not its logic.";
  }
  if (!user.area || !used.area || user.area === used.area || used.layer < user.layer) return undefined;
  return used.layer > user.layer
    ? `"${user.area}" must not need "${used.area}": imports go areas → ${[...layers].reverse().join(' → ')}.`
    : `"${user.area}" and "${used.area}" don't know each other: what both need lies in "shared".`;
}

/** @type {import('eslint').Rule.RuleModule} */
export const importDirections = {
  create(context) {
    /** @param {any} node */
    const check = (node) => {
      // Route tables load other areas, and that alone.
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
