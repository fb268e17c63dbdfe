import type { SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';

import { fileAddress } from './fileAddress';
import { readPhoto, replacePhoto } from './photoFile';
import { withMetadataOf } from './photoMetadata';

export interface PictureSize {
  width: number;
  height: number;
}

export interface ResizeOptions extends PictureSize {
  uri: string;
  format: keyof typeof SaveFormat;
  /** 0 to 100. */
  quality: number;
  /** In degrees, clockwise. */
  rotation: number;
  /** "cover" fills the size, "contain" stays within it; both keep the picture's proportions. */
  mode: 'cover' | 'contain';
  /** Copies the EXIF data of photos, too: camera, time and place. */
  keepsMetadata?: boolean;
}

export interface ResizedPicture extends PictureSize {
  uri: string;
}

export const getPictureSize = (uri: string) =>
  new Promise<PictureSize>((resolve, reject) => {
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      (error: unknown) => reject(error ?? new Error('The picture could not be read')),
    );
  });

/** Copies a photo's EXIF data. Without any, or if this fails, the copy stays as it is. */
const keepMetadata = async (original: string, copy: string) => {
  try {
    const [first, second] = await Promise.all([readPhoto(original), readPhoto(copy)]);
    const marked = withMetadataOf(first, second);
    return marked === second ? copy : await replacePhoto(copy, marked);
  } catch {
    return copy;
  }
};

/** Writes a resized copy; the picture itself stays as it is. */
export async function resizePicture(options: ResizeOptions): Promise<ResizedPicture> {
  const { width, height, format, quality, rotation, mode } = options;
  const uri = fileAddress(options.uri);
  if (!(width > 0 && height > 0)) throw new Error('A picture needs a width and a height above 0');
  const old = await getPictureSize(uri);
  const turned = rotation % 180 === 0 ? old : { width: old.height, height: old.width };
  const scales = [width / turned.width, height / turned.height];
  const scale = mode === 'cover' ? Math.max(...scales) : Math.min(...scales);
  const resize = {
    width: Math.max(1, Math.round(turned.width * scale)),
    height: Math.max(1, Math.round(turned.height * scale)),
  };
  // Loaded lazily, because it is large and few shoppers send a picture.
  const { manipulateAsync, SaveFormat } = await import('expo-image-manipulator');
  const actions = rotation ? [{ rotate: rotation }, { resize }] : [{ resize }];
  const saved = await manipulateAsync(uri, actions, {
    format: SaveFormat[format],
    compress: quality / 100,
  });
  const address = options.keepsMetadata ? await keepMetadata(uri, saved.uri) : saved.uri;
  return { uri: address, width: saved.width, height: saved.height };
}
