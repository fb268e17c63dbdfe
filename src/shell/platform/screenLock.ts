import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

export const keepUpright = () => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
export const letTurn = () => void unlockAsync().catch(() => {});
