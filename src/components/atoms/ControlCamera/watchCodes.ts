import { delay } from '@/shell/async';

import type { Code } from './types';

const NEXT_LOOK = 80;

/** The reader is large: it comes with the first camera that looks for codes. */
const findCodes = async (video: HTMLVideoElement) => {
  const { readCodes } = await import('./readCodes');
  return video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA ? [] : readCodes(video);
};

/** Reports what is in view, again and again. Gives what ends it. */
export function watchCodes(video: HTMLVideoElement, onCodes: (codes: Code[]) => void) {
  let isWanted = true;
  const look = async () => {
    while (isWanted) {
      // Without a network the reader comes later.
      const codes = await findCodes(video).catch(() => []);
      if (isWanted && codes.length) onCodes(codes);
      await delay(NEXT_LOOK);
    }
  };
  void look();
  return () => {
    isWanted = false;
  };
}
