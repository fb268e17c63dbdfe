import type { OpenShareSheet } from './share.types';

export const openShareSheet: OpenShareSheet = async () => {
  throw new Error('Browsers have no share sheet');
};
