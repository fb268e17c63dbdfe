import type { StorageReference } from 'firebase/storage';

import { LONGEST_REQUEST, within } from '@/shell/async';
import { deviceFiles } from '@/shell/platform/files';
import { shortId } from '@/shell/shortId';

/** Of a slow line that still gets somewhere. */
const BYTES_PER_MILLISECOND = 100;

interface Upload {
  refStorage: StorageReference;
  uris: string[];
  /** Refuses a file by failing; called with its size in megabytes. */
  validateSize: (megabytes: number) => void;
}

/** Stores files of the phone and gives the names under which they now lie in the folder. */
export async function fileGetInfo({ refStorage, uris, validateSize }: Upload) {
  const { ref, uploadBytes } = await import('firebase/storage');
  return Promise.all(
    uris.map(async (uri) => {
      const contents = await deviceFiles.read(uri);
      validateSize(contents.size / 1_000_000);
      const name = shortId();
      const longest = LONGEST_REQUEST + contents.size / BYTES_PER_MILLISECOND;
      await within(longest, uploadBytes(ref(refStorage, name), contents));
      return name;
    }),
  );
}
