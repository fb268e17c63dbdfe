import type { Swiper } from '@/definition/controlRecords';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';

import { SwiperRendererWrapper } from './SwiperRendererWrapper';

export function SwiperRender({ swiperControl }: { swiperControl: Swiper }) {
  useOnLoad(swiperControl, useControlEvents(swiperControl));
  return (
    <SwiperRendererWrapper control={swiperControl}>
      {controlChildrenArrayToComponent(swiperControl.controls)}
    </SwiperRendererWrapper>
  );
}
