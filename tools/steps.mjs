// What several npm scripts do. Plain Node, because it also runs before anything is installed.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** A failure whose message tells the person at the machine what to do. */
export class Failure extends Error {}

/**
 * Runs a program to its end and keeps what it prints.
 * @param {string} command
 * @param {string[]} args
 * @param {Record<string, string>} [env]
 * @returns {Promise<{ code: number, output: string }>}
 */
function run(command, args, env) {
  return new Promise((done) => {
    const child = spawn(command, args, {
      cwd: root,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    const keep = (/** @type {Buffer} */ chunk) => (output += chunk);
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', (error) => done({ code: 1, output: `${output}${error.message}\n` }));
    child.on('close', (code) => done({ code: code ?? 1, output }));
  });
}

/** Where the installed command-line tools start. */
const entries = {
  ng: '@angular/cli/bin/ng.js',
  eslint: 'eslint/bin/eslint.js',
  playwright: '@playwright/test/cli.js',
  prettier: 'prettier/bin/prettier.cjs',
  tsc: 'typescript/bin/tsc',
  tsx: 'tsx/dist/cli.mjs',
  vitest: 'vitest/vitest.mjs',
};

/**
 * The arguments that make Node run an installed tool.
 * @param {keyof typeof entries} name
 * @param {string[]} args
 */
export const toolArgs = (name, ...args) => [join(root, 'node_modules', entries[name]), ...args];

/**
 * @param {keyof typeof entries} name
 * @param {string[]} args
 */
export const runTool = (name, ...args) => run(process.execPath, toolArgs(name, ...args));

/** @param {string[]} paths files and folders below the root; unit tests don't count */
function hashOf(...paths) {
  const hash = createHash('sha256');
  const add = (/** @type {string} */ path) => {
    const full = join(root, path);
    if (statSync(full).isDirectory()) {
      for (const name of readdirSync(full).sort()) add(join(path, name));
    } else if (!path.endsWith('.spec.ts')) {
      hash.update(path).update(readFileSync(full));
    }
  };
  paths.forEach(add);
  return hash.digest('hex');
}

/** @param {string} path */
const readStamp = (path) => (existsSync(join(root, path)) ? readFileSync(join(root, path), 'utf8') : '');

/** Installs the packages of the lock file unless they're there already. */
export async function installPackages() {
  const stamp = 'node_modules/.installed';
  const state = () => hashOf('package-lock.json', 'tools/toolkit-units.mjs');
  if (readStamp(stamp) === state()) return;
  console.log('Installing packages …');
  // npm names itself here when it runs this script; a plain `node tools/…` finds it on the PATH.
  const npm = process.env.npm_execpath;
  const args = [existsSync(join(root, 'node_modules')) ? 'install' : 'ci', '--no-audit', '--no-fund'];
  const { code, output } = npm ? await run(process.execPath, [npm, ...args]) : await run('npm', args);
  if (code) throw new Failure(`${output}The packages could not be installed: npm's own words stand above.`);
  writeFileSync(join(root, stamp), state());
}

/** Tells one state of all that the built client depends on from another. */
export const clientState = () =>
  hashOf(
    'src',
    'tools/steps.mjs',
    '.browserslistrc',
    'angular.json',
    'tsconfig.json',
    'tsconfig.app.json',
    'package-lock.json',
  );

/** Stands in place of a state that could not be built. */
export const failureOf = (/** @type {string} */ state) => `${state} failed`;

/** @param {string} edition */
const claimOf = (edition) => join(root, `dist/${edition}.pid`);

/**
 * Takes an edition for this process alone to build.
 * @param {string} edition
 * @returns whether it's free
 */
export function claim(edition) {
  const file = claimOf(edition);
  mkdirSync(join(root, 'dist'), { recursive: true });
  try {
    writeFileSync(file, String(process.pid), { flag: 'wx' });
    return true;
  } catch {
    if (isRunning(Number(readStamp(`dist/${edition}.pid`)))) return false;
    rmSync(file, { force: true });
    return claim(edition);
  }
}

/** @param {string} edition */
export const release = (edition) => rmSync(claimOf(edition), { force: true });

/** @param {number} id */
function isRunning(id) {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}

/**
 * Has the client built into `dist/<edition>`, unless it's there and nothing changed since.
 * @param {'dev' | 'local' | 'live' | 'showcase'} edition
 */
export async function buildClient(edition) {
  const folder = join(root, 'dist', edition);
  const stamp = `dist/${edition}.stamp`;
  const isThere = () => existsSync(folder) && readStamp(stamp) === clientState();
  for (let tries = 0; !claim(edition); tries++) {
    if (isThere()) return folder;
    if (readStamp(stamp) === failureOf(clientState())) {
      throw new Failure('The client could not be built: `npm run dev` says why.');
    }
    // Nobody builds for minutes: the id is another process's by now.
    if (tries === 600) release(edition);
    await wait(200);
  }
  try {
    if (!isThere()) await build(edition, folder);
    return folder;
  } finally {
    release(edition);
  }
}

/**
 * @param {string} edition
 * @param {string} folder
 */
async function build(edition, folder) {
  const state = clientState();
  console.log('Building the client …');
  // Built aside, so that whoever looks at the last build can go on until this one is whole.
  const aside = `dist/${edition}-${process.pid}`;
  const args = toolArgs('ng', 'build', '--configuration', edition, '--output-path', aside);
  const { code, output } = await run(process.execPath, args, {
    // Joins the many small scripts that the bundler makes: on a phone's network each of them costs time.
    NG_BUILD_OPTIMIZE_CHUNKS: 'true',
    // The other editions check the types, these pages' included. Here it would take a third of the time.
    ...(edition === 'showcase' && { NG_BUILD_TYPE_CHECK: '0' }),
  });
  if (code) {
    rmSync(join(root, aside), { recursive: true, force: true });
    throw new Failure(`${output}The client could not be built: the reason stands above.`);
  }
  rmSync(folder, { recursive: true, force: true });
  renameSync(join(root, aside, 'browser'), folder);
  rmSync(join(root, aside), { recursive: true, force: true });
  writeFileSync(`${folder}.stamp`, state);
}

/** Chromium without what only a window needs: tests take half the time in it. */
const shell = 'chromium-headless-shell';

/** The Chromium that the setting CHROMIUM names, or the first on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const names = [shell, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

/** Sees to a Chromium that can show Chinese texts. Installs it where that's one command of the system. */
export async function installChromium() {
  const fonts = await run('fc-list', [':lang=zh-cn']);
  const hasFonts = !fonts.code && fonts.output.trim();
  if (findChromium() && hasFonts) return;

  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (canInstall) {
    console.log('Installing what the browser tests need …');
    const env = { DEBIAN_FRONTEND: 'noninteractive' };
    await run('apt-get', ['update'], env);
    const missing = hasFonts ? [] : ['fonts-noto-cjk'];
    // Not every system has the shell apart.
    if (!findChromium()) missing.push((await run('apt-cache', ['show', shell])).code ? 'chromium' : shell);
    const { code, output } = await run('apt-get', ['install', '-y', '--no-install-recommends', ...missing], env);
    if (code) console.log(output);
  }
  if (!findChromium()) {
    throw new Failure('The browser tests need Chromium: install it, or name one in the setting CHROMIUM.');
  }
}

/** Ends the script with one clear line when `work` fails for a reason that a person can mend. */
export async function main(/** @type {() => Promise<unknown>} */ work) {
  mkdirSync(join(root, '.cache'), { recursive: true });
  try {
    await work();
  } catch (error) {
    console.error(error instanceof Failure ? error.message : error);
    process.exit(1);
  }
}
