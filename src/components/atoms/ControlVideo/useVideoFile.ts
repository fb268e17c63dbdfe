import { useEffect, useEffectEvent, useState } from 'react';

import { fileSystemDownloadFromUrlToTemporal } from '@/functions/media/fileSystemDownloadFromUrlToTemporal';
import { deviceFiles } from '@/shell/platform/files';
import { shortId } from '@/shell/shortId';

const isLocal = (address: string) => address.startsWith('/');
const remove = (path: string) => void deviceFiles.removeTemporary(path).catch(() => {});

/** Returns a local file at once, and any other as a temporary copy that is deleted afterwards. */
export function useVideoFile(address: string | undefined, onVideoLoaded?: () => void) {
  const [file, setFile] = useState<{ address: string; path: string }>();
  const loaded = useEffectEvent(() => onVideoLoaded?.());
  useEffect(() => {
    if (!address) return undefined;
    let copy: string | undefined;
    let isLeft = false;
    const show = (path: string) => {
      setFile({ address, path });
      loaded();
    };
    const download = async () => {
      const name = `${shortId()}.mp4`;
      const path = await fileSystemDownloadFromUrlToTemporal({ url: address, name });
      if (isLeft) return remove(path);
      copy = path;
      show(path);
    };
    if (isLocal(address)) show(address);
    else download().catch(() => {}); // shows nothing if the download fails
    return () => {
      isLeft = true;
      if (copy) remove(copy);
    };
  }, [address]);
  // The copy for the previous address has been deleted.
  return file && file.address === address ? file.path : undefined;
}
