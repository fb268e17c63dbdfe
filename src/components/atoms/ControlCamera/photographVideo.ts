/** Saves the current video frame as a JPEG, zoomed as on the screen. Returns its blob URL. */
export async function photographVideo(video: HTMLVideoElement, zoom: number) {
  const { videoWidth: width, videoHeight: height } = video;
  if (!width || !height) throw new Error('Camera not ready');
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const [left, top] = [(width - width / zoom) / 2, (height - height / zoom) / 2];
  const pen = canvas.getContext('2d');
  pen?.drawImage(video, left, top, width / zoom, height / zoom, 0, 0, width, height);
  const photo = await new Promise<Blob | null>((resolve) => {
    canvas.toBlob(resolve, 'image/jpeg', 0.9);
  });
  if (!photo) throw new Error('The photo could not be written');
  return URL.createObjectURL(photo);
}
