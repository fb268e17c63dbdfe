import { useEffect, useEffectEvent, useState } from 'react';

import { fileSystemDownloadFromUrlToTemporal } from '@/functions/media/fileSystemDownloadFromUrlToTemporal';
import { deviceFiles } from '@/shell/platform/files';
import { shortId } from '@/shell/shortId';

const isLocal = (address: string) => address.startsWith('/');
const remove = (path: string) => void deviceFiles.removeTemporary(path).catch(() => {});

/** Returns the path of the video file. Remote videos are copied to a temporary file first. */
export function useVideoFile(address: string | undefined, onVideoLoaded?: () => void) {
  const [file, setFile] = useState<{ address: string; path: string }>();
  const loaded = useEffectEvent(() => onVideoLoaded?.());
  useEffect(() => {
    if (!address) return undefined;
    let copy: string | undefined;
    let isWanted = true;
    const show = (path: string) => {
      setFile({ address, path });
      loaded();
    };
    const download = async () => {
      const name = `${shortId()}.mp4`;
      const path = await fileSystemDownloadFromUrlToTemporal({ url: address, name });
      if (!isWanted) return remove(path);
      copy = path;
      show(path);
    };
    if (isLocal(address)) show(address);
    else download().catch(() => {}); // shows nothing if the download fails
    return () => {
      isWanted = false;
      if (copy) remove(copy);
    };
  }, [address]);
  // Ignores the copy for the previous address, which has been deleted.
  return file && file.address === address ? file.path : undefined;
}
