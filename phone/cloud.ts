import { startCloud } from '../cloud/server';

/** Starts an in-memory cloud for one test run. Exits when the tests that started it end. */
void startCloud().then(({ url }) => process.stdout.write(url));
process.stdin.resume().on('end', () => process.exit());
