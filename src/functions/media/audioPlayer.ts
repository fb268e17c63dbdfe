export enum SoundPlayingState {
  PLAYING = 0,
  PAUSED = 1,
  NONE = 2,
}

interface PlayListeners {
  onPlayTimeUpdate: (value: unknown) => void;
  onStopPlaying: () => void;
}

export interface AudioPlayerAdapter {
  getState(): Promise<SoundPlayingState>;
  start(uri: string, listeners: PlayListeners): Promise<unknown>;
  stop(): Promise<unknown>;
  pause(): Promise<unknown>;
  resume(): Promise<unknown>;
  getPlayingUri(): Promise<string | undefined>;
  setAudioTime(seconds: number): Promise<unknown>;
  pushAudio(url: string): Promise<unknown>;
  getTrackList(): Promise<unknown[]>;
}

/** An empty function for `silentPlayer`, because the app has no audio player. */
export async function audioPlayerEnsureInitialSetup() {}

export const audioPlayerGetState = async () => SoundPlayingState.NONE;

const refuse = async () => {
  throw new Error('This app plays no sound');
};

/** Stands in for the missing audio player: starting a sound fails with an error. */
export const silentPlayer: AudioPlayerAdapter = {
  getState: audioPlayerGetState,
  start: refuse,
  stop: refuse,
  pause: refuse,
  resume: refuse,
  getPlayingUri: async () => undefined,
  setAudioTime: audioPlayerEnsureInitialSetup,
  pushAudio: async () => undefined,
  getTrackList: async () => [],
};
