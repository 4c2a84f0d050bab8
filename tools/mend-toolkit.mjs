// Fits the screen toolkit to this client once it's installed. Running this again changes nothing.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/** @param {string} folder @param {(code: string) => string} mend */
function mendFiles(folder, mend) {
  const url = new URL(`../node_modules/@ionic/${folder}/`, import.meta.url);
  for (const name of readdirSync(url).filter((file) => file.endsWith('.js'))) {
    const file = new URL(name, url);
    const before = readFileSync(file, 'utf8');
    const after = mend(before);
    if (after !== before) writeFileSync(file, after);
  }
}

// It sizes its parts in rem of 16 px, while this client's rem is 100 px of a 750 px wide design: rem become px.
mendFiles('core/components', (code) => code.replace(/(\d*\.?\d+)rem\b/g, (_, size) => `${Number(size) * 16}px`));

// Its lists of exports name every part. The bundler then puts each part that any page uses into the first script, a
// quarter of a megabyte too much; it sees through "export *".
for (const folder of ['angular/dist/standalone', 'angular/dist/standalone/directives']) {
  mendFiles(folder, (code) => code.replace(/export \{[^}]*\} from '(\.[^']+)'/g, "export * from '$1'"));
}
