import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import type { InterstitialContext } from '@/shell/applicationStore/types';

interface Props {
  adMobInterstitialAdsContext: InterstitialContext;
}

export function AdMobInterstitialAdsRenderer({ adMobInterstitialAdsContext }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const fail = (error: Error) => {
    functions.processor.root.openAdMobInterstitialAds({ isOpened: false });
    adMobInterstitialAdsContext.onError?.(error);
  };
  return <Render.InterstitialAd onError={fail} />;
}
