import ImageViewer from 'react-native-image-zoom-viewer';

import { EmptyGallery } from './EmptyGallery';

interface Props {
  urls?: string[];
  onClose?: () => void;
}

/** Pictures over the whole screen; a swipe down closes them. */
export function ControlImageViewer({ urls = [], onClose }: Props) {
  if (urls.length === 0) return <EmptyGallery onClose={onClose} />;
  return (
    <ImageViewer
      key={urls.join()}
      imageUrls={urls.map((url) => ({ url }))}
      enableSwipeDown
      onSwipeDown={onClose}
      saveToLocalByLongPress={false}
    />
  );
}
