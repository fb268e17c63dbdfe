import type { StorageReference } from 'firebase/storage';

import { REQUEST_TIMEOUT, withTimeout } from '@/shell/async';
import { deviceFiles } from '@/shell/platform/files';
import { shortId } from '@/shell/shortId';

/** An upload at this speed or faster does not time out. */
const BYTES_PER_MILLISECOND = 100;

interface Upload {
  refStorage: StorageReference;
  uris: string[];
  /** Throws if a file of this size is too large. */
  validateSize: (megabytes: number) => void;
}

/** Uploads files from the phone and returns their new names within `refStorage`. */
export async function fileGetInfo({ refStorage, uris, validateSize }: Upload) {
  const { ref, uploadBytes } = await import('firebase/storage');
  return Promise.all(
    uris.map(async (uri) => {
      const contents = await deviceFiles.read(uri);
      validateSize(contents.size / 1_000_000);
      const name = shortId();
      const longest = REQUEST_TIMEOUT + contents.size / BYTES_PER_MILLISECOND;
      await withTimeout(longest, uploadBytes(ref(refStorage, name), contents));
      return name;
    }),
  );
}
