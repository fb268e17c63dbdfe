import { resizePicture } from '@/shell/platform/images';

interface ResizeRequest {
  path: string;
  width: number;
  height: number;
}

export const resizeImage = ({ path, width, height }: ResizeRequest) =>
  resizePicture({
    uri: path,
    width,
    height,
    format: 'PNG',
    quality: 100,
    rotation: 0,
    mode: 'cover',
  });
