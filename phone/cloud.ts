import { startCloud } from '../cloud/server';

/** A cloud in memory for one run of the app; it ends with the tests that started it. */
void startCloud().then(({ url }) => process.stdout.write(url));
process.stdin.resume().on('end', () => process.exit());
