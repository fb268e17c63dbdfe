import { useContext } from 'react';

import type { BannerAd } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';

export function BannerAdRenderer({ bannerControl }: { bannerControl: BannerAd }) {
  const { Render } = useContext(defaultRendererContext);
  return <Render.BannerAd size={bannerControl.size} />;
}
