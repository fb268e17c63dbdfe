/** Starts a recording that ends when `stop` is called or the camera is disconnected. */
export async function recordStream(picture: MediaStream, hasSound: boolean) {
  // Without a microphone, or permission to use it, the video is silent.
  const sound = hasSound
    ? await navigator.mediaDevices.getUserMedia({ audio: true }).catch(() => undefined)
    : undefined;
  const tracks = [...picture.getVideoTracks(), ...(sound?.getAudioTracks() ?? [])];
  const recorder = new MediaRecorder(new MediaStream(tracks));
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const ended = new Promise<string>((resolve, reject) => {
    recorder.onerror = (event) => reject((event as ErrorEvent).error);
    recorder.onstop = () => {
      sound?.getTracks().forEach((track) => track.stop());
      resolve(URL.createObjectURL(new Blob(parts, { type: recorder.mimeType })));
    };
  });
  recorder.start();
  return { ended, stop: () => recorder.state !== 'inactive' && recorder.stop() };
}
