// The toolkit sizes its parts in rem of 16 px, while this client's rem is 100 px of a 750 px wide design.
// So its rem become px once it's installed. Running this again changes nothing.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const folder = new URL('../node_modules/@ionic/core/components/', import.meta.url);

for (const name of readdirSync(folder).filter((file) => file.endsWith('.js'))) {
  const file = new URL(name, folder);
  const before = readFileSync(file, 'utf8');
  const after = before.replace(/(\d*\.?\d+)rem\b/g, (_, size) => `${Number(size) * 16}px`);
  if (after !== before) writeFileSync(file, after);
}
