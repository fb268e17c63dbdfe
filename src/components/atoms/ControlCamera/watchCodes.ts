import { delay } from '@/shell/async';

import type { Code } from './types';

const SCAN_INTERVAL = 80;

/** Loads the scanner library on first use, because it is large. */
const findCodes = async (video: HTMLVideoElement) => {
  const { readCodes } = await import('./readCodes');
  return video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA ? [] : readCodes(video);
};

/** Scans the video repeatedly and reports the codes. Returns a function that stops the scanning. */
export function watchCodes(video: HTMLVideoElement, onCodes: (codes: Code[]) => void) {
  let isWanted = true;
  const scan = async () => {
    while (isWanted) {
      // If the library could not be loaded, the next round tries again.
      const codes = await findCodes(video).catch(() => []);
      if (isWanted && codes.length) onCodes(codes);
      await delay(SCAN_INTERVAL);
    }
  };
  void scan();
  return () => {
    isWanted = false;
  };
}
