// npm test: every check and every test there is. The last line counts them all.
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { installChromium, installPackages, main, root, runTool } from './steps.mjs';

let passed = 0;
let failed = 0;

/** Runs a step and counts it: its tests by `count`, or the step itself when that finds none. */
async function step(name, work, count) {
  const start = Date.now();
  const { code, output } = await work();
  const tests = count?.() ?? (count ? { passed: 0, failed: 1 } : { passed: code ? 0 : 1, failed: code ? 1 : 0 });
  // A runner may also fail although its tests passed.
  if (code && !tests.failed) tests.failed = 1;
  passed += tests.passed;
  failed += tests.failed;
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  if (tests.failed) console.log(`\n${output.trim()}\n`);
  console.log(`${tests.failed ? '✗' : '✓'} ${name}: ${tests.passed} passed, ${tests.failed} failed (${seconds} s)`);
  return !tests.failed;
}

/** Reads a runner's own report. Nothing when it died before writing one, or ran no test. */
const report = (file, read) => () => {
  try {
    const tests = read(JSON.parse(readFileSync(join(root, file), 'utf8')));
    return tests.passed + tests.failed ? tests : undefined;
  } catch {
    return undefined;
  }
};

const vitestCount = ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests });

const unitReport = '.cache/unit-tests.json';
const platformReport = '.cache/platform-tests.json';
const journeyReport = '.cache/journeys.json';

await main(async () => {
  await installPackages();
  await installChromium();
  for (const file of [unitReport, platformReport, journeyReport]) rmSync(join(root, file), { force: true });

  // The journeys take most of the time: what they need is built while the rest runs.
  Object.assign(process.env, { EDITION: 'local', COUNTED: journeyReport });
  await Promise.all([
    step(
      'journeys',
      () => runTool('playwright', 'test'),
      report(journeyReport, ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected })),
    ),
    step('format', () => runTool('prettier', '--check', '--log-level', 'warn', '.')),
    step('lint', () => runTool('eslint', '.')),
    step('types of tests and tools', () => runTool('tsc', '--project', 'tsconfig.node.json')),
    step('unit tests', () => runTool('ng', 'test', '--configuration', 'counted'), report(unitReport, vitestCount)),
    step(
      'local platform',
      () =>
        runTool(
          'vitest',
          'run',
          '--root',
          'local-platform',
          '--config',
          '../vitest.config.ts',
          '--reporter',
          'json',
          '--outputFile',
          `../${platformReport}`,
        ),
      report(platformReport, vitestCount),
    ),
  ]);

  console.log(`\n${passed} passed, ${failed} failed`);
  process.exitCode = failed ? 1 : 0;
});
