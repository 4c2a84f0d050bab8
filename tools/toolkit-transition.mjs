// The toolkit loads the movement between two pages when the first page opens. Without a network it can't, and then tells
// neither page that they change places. So the movement comes with the client. Running this again changes nothing.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const folder = new URL('../node_modules/@ionic/core/components/', import.meta.url);
const late = /\(await import\("(\.\/[\w-]+\.js)"\)\)\.iosTransitionAnimation/;
const early = /^import\{iosTransitionAnimation as /m;

const texts = readdirSync(folder)
  .filter((name) => name.endsWith('.js'))
  .map((name) => ({ file: new URL(name, folder), text: readFileSync(new URL(name, folder), 'utf8') }));
const found = texts.find(({ text }) => late.test(text));
if (found) {
  const [, script] = late.exec(found.text) ?? [];
  const name = 'iosPageTransition';
  const text = `import{iosTransitionAnimation as ${name}}from"${script}";${found.text.replace(late, name)}`;
  writeFileSync(found.file, text);
} else if (!texts.some(({ text }) => early.test(text))) {
  throw new Error(
    'The toolkit loads the movement between pages in another way now: see to it that it is there at once.',
  );
}
