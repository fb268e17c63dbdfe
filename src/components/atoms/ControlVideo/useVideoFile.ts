import { useEffect, useEffectEvent, useState } from 'react';

import { fileSystemDownloadFromUrlToTemporal } from '@/functions/media/fileSystemDownloadFromUrlToTemporal';
import { deviceFiles } from '@/shell/platform/files';
import { shortId } from '@/shell/shortId';

const isLocal = (address: string) => address.startsWith('/');
const remove = (path: string) => void deviceFiles.removeTemporary(path).catch(() => {});

/** The file to play: a local one at once, any other from a copy that lasts as long as it is shown. */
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
    else download().catch(() => {}); // the place stays empty
    return () => {
      isLeft = true;
      if (copy) remove(copy);
    };
  }, [address]);
  // The file of the address before is gone.
  return file && file.address === address ? file.path : undefined;
}
