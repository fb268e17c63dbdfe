import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import path from 'node:path';

import { findChromium, installPackages, root, run } from './tools.mjs';

let passed = 0;
let failed = 0;
const count = (good, bad) => {
  passed += good;
  failed += bad;
};

installPackages();
process.env.CHROMIUM = findChromium();
process.env.EXPO_NO_TELEMETRY = '1';
process.env.CI = 'true';
const reports = mkdtempSync(path.join(tmpdir(), 'reports-'));

function check(name, command, args) {
  console.log(`\n── ${name}`);
  const succeeded = run(command, args);
  count(succeeded ? 1 : 0, succeeded ? 0 : 1);
  return succeeded;
}

/** Runs tests and adds their reported counts. A crash without a failed test counts as a failure. */
function tests(name, command, args, report, readCounts) {
  console.log(`\n── ${name}`);
  const succeeded = run(command, args);
  const [good, bad] = existsSync(report) ? readCounts(readFileSync(report, 'utf8')) : [0, 0];
  count(good, succeeded ? bad : Math.max(bad, 1));
}

const jestReport = path.join(reports, 'jest.json');
const browserReport = path.join(reports, 'browser.tap');

check('definition', 'tsx', ['src/definition/build.ts']);
check('format', 'prettier', ['--check', '--log-level', 'warn', '.']);
check('lint', 'eslint', ['.', '--max-warnings', '0']);
check('types', 'tsc', []);
const browserTypes = 'node_modules/.cache/browserTypes.tsbuildinfo';
check('types of the browser build', 'tsc', [
  ...['--moduleSuffixes', '.web,'],
  ...['--tsBuildInfoFile', browserTypes],
]);
check('unused code', 'knip', ['--exclude', 'types']);
tests('tests', 'jest', ['--json', '--outputFile', jestReport], jestReport, (text) => {
  const report = JSON.parse(text);
  return [report.numPassedTests, report.numFailedTests + report.numRuntimeErrorTestSuites];
});
check('Android bundle', 'expo', ['export', '-p', 'android', '--output-dir', 'dist/android']);
if (check('web build', 'tsx', ['e2e/build.ts'])) {
  const files = readdirSync(path.join(root, 'e2e'))
    .filter((name) => name.endsWith('.e2e.ts'))
    .map((name) => `e2e/${name}`);
  const reporters = [
    ...['--test-reporter=spec', '--test-reporter-destination=stdout'],
    ...['--test-reporter=tap', `--test-reporter-destination=${browserReport}`],
  ];
  // Runs four to eight files at a time. With many more browsers than processor cores, pages would get
  // so slow that tests time out. Fewer would waste time, because many tests wait for a timeout.
  const together = `--test-concurrency=${Math.min(8, Math.max(4, availableParallelism()))}`;
  tests('browser', 'tsx', ['--test', together, ...reporters, ...files], browserReport, (report) =>
    ['pass', 'fail'].map((word) =>
      Number(new RegExp(`^# ${word} (\\d+)`, 'm').exec(report)?.[1] ?? 0),
    ),
  );
}
rmSync(reports, { recursive: true });

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
