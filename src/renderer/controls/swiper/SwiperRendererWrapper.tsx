import { Children, useContext, useMemo, useState, type PropsWithChildren } from 'react';
import { Platform, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { ControlRecord, Swiper } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import {
  useAppAtomStyleFromControlStyle,
  useAppGetColorFromSpecification,
} from '@/renderer/style/styleHooks';

import { useContainerStyle } from '../container/containerStyle';

import { Points } from './Points';
import { NextButton, PrevButton } from './arrowButtons';
import { usePaging } from './usePaging';

const DEFAULT_ARROW_COLOR = '#343d46';

/** Above this speed a drag leads to the next slide, however short it was. */
const FLICK = 1;

/** Corrects the sign of a swipe's velocity, which Android reports the other way round. */
const DIRECTION = Platform.OS === 'android' ? -1 : 1;

/** The style that slides share with the frame, without margins, borders and position. */
const slideStyle = (frame: AtomStyle): AtomStyle => {
  const { flexDirection, justifyContent, alignItems, backgroundColor } = frame;
  return { flexDirection, justifyContent, alignItems, backgroundColor };
};

type Props = PropsWithChildren<{ control: Swiper; parent?: ControlRecord }>;

export function SwiperRendererWrapper({ control, parent, children }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = useAppGetColorFromSpecification();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const slides = Children.toArray(children).map((component, index) => ({
    id: String(index),
    component,
  }));
  const count = slides.length;
  const { shown, goTo, forward, backward } = usePaging(control, count);

  const frame = useAppAtomStyleFromControlStyle()(useContainerStyle(control.style, parent));
  const slide = useMemo(() => ({ ...slideStyle(frame), ...size }), [frame, size]);
  const arrowColor = (control.arrowsColor && getColor(control.arrowsColor)) || DEFAULT_ARROW_COLOR;

  const endDrag = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const speed = (nativeEvent.velocity?.x ?? 0) * DIRECTION;
    if (speed > FLICK) forward();
    if (speed < -FLICK) backward();
  };
  return (
    <Render.View style={frame}>
      <Render.AnimatedFlatList
        initialScrollIndex={shown}
        horizontal
        data={slides}
        keyExtractor={({ id }) => id}
        showsHorizontalScrollIndicator={false}
        bounces={false}
        snapToInterval={size.width}
        snapToAlignment="start"
        decelerationRate={0}
        renderToHardwareTextureAndroid
        onScrollEndDrag={endDrag}
        contentContainerStyle={{ width: `${100 * count}%` }}
        renderItem={({ item }) => <Render.View style={slide}>{item.component}</Render.View>}
        onSetLayout={setSize}
        onPageSelected={({ nativeEvent }) => goTo(nativeEvent.position)}
      />
      {control.showPoints && <Points size={count} currentIndex={shown} />}
      {control.showsButtons && (
        <>
          <PrevButton color={arrowColor} onPress={backward} />
          <NextButton color={arrowColor} onPress={forward} />
        </>
      )}
    </Render.View>
  );
}
