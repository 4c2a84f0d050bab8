// Colours are tokens of src/styles: a screen's own styles name none.
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/**
 * A lint rule that looks for colour values in the styles of Angular components, whether written
 * inline or in the files that the decorator names, and reports them on that property.
 */
const names =
  'aqua|black|blue|brown|coral|crimson|cyan|fuchsia|gold|gr[ae]y|green|indigo|lime|magenta|maroon|navy|olive|orange|pink|purple|red|salmon|silver|teal|tomato|violet|white|yellow';
/**
 * Looks only behind a colon, within one declaration. The lookarounds spare names inside longer
 * ones, such as `var(--red)`.
 */
const colour = new RegExp(`:[^;{}]*?(#[\\da-f]{3,8}\\b|\\b(?:rgb|hsl)a?\\(|(?<![\\w-])(?:${names})(?![\\w-]))`, 'gi');
export const comment = /\/\*[^]*?\*\/|(?<!:)\/\/.*/g;

/** @type {import('eslint').Rule.RuleModule} */
export const sharedColours = {
  create(context) {
    const textOf = (/** @type {string} */ name, /** @type {string} */ text) => {
      if (name === 'styles') return text;
      // Every quoted string counts as a file beside the component; one that doesn't exist adds
      // nothing.
      const files = [...text.matchAll(/['"`](.+?)['"`]/g)].map(([, file]) => join(dirname(context.filename), file));
      return files.map((file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')).join('\n');
    };
    return {
      /** @param {any} node */
      'Decorator[expression.callee.name="Component"] Property[key.name=/^style(s|Urls?)$/]'(node) {
        const text = textOf(node.key.name, context.sourceCode.getText(node.value)).replace(comment, '');
        const found = [...text.matchAll(colour)].map(([, name]) => name.replace('(', '(…)'));
        if (found.length) {
          context.report({ node, message: `Colours come from src/styles, as tokens. Here: ${found.join(', ')}.` });
        }
      },
    };
  },
};
