import ImageViewer from 'react-native-image-zoom-viewer';

import { EmptyGallery } from './EmptyGallery';

export interface GalleryProps {
  urls?: string[];
  onClose?: () => void;
}

const noCount = () => <></>;

/** Pictures over the whole screen; a swipe down closes them. */
export function Gallery({ urls = [], onClose }: GalleryProps) {
  if (urls.length === 0) return <EmptyGallery onClose={onClose} />;
  return (
    <ImageViewer
      key={urls.join()}
      imageUrls={urls.map((url) => ({ url }))}
      renderIndicator={urls.length === 1 ? noCount : undefined}
      enableSwipeDown
      onSwipeDown={onClose}
      saveToLocalByLongPress={false}
    />
  );
}
