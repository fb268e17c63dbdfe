import { spawnSync } from 'node:child_process';
import path from 'node:path';

/** The exported app that all browser tests and benches open; each run gives it its own settings. */
export const WEB_FOLDER = process.env.WEB_FOLDER ?? path.join(__dirname, '..', 'dist', 'web');

if (require.main === module) {
  const { status } = spawnSync('expo', ['export', '-p', 'web', '--output-dir', WEB_FOLDER], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_SETTINGS: '', EXPO_NO_TELEMETRY: '1' },
  });
  process.exit(status ?? 1);
}
