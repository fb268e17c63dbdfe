import { useContext, type ComponentProps, type PropsWithChildren } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { omit } from '@/components/atoms/ControlView/styleParts';
import type { Container } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';

import { ContainerBox, drawPlainBox, useBoxForm, type ContainerBoxProps } from './ContainerBox';
import { useAppAtomStyleFromControlStyle } from './styleHooks';

export interface ScrollSetting {
  isScroll: boolean;
  scroll?: Container['scroll'];
}

type Props = Omit<ContainerBoxProps, 'style'> & {
  containerControlStyle: object;
  isContainerViewScroll?: ScrollSetting;
};

/** Lets the content fill the scroll view, or grow beyond it. */
const CONTENT = { flexGrow: 1 };

export function ViewWithImageBackground(props: PropsWithChildren<Props>) {
  const { containerControlStyle, isContainerViewScroll, ...box } = props;
  const style = useAppAtomStyleFromControlStyle()(containerControlStyle);
  const { Render } = useContext(defaultRendererContext);
  const form = useBoxForm(box);
  if (isContainerViewScroll?.isScroll) {
    const { scroll } = isContainerViewScroll;
    return <ScrollingBox {...box} form={form} style={style} scroll={scroll} />;
  }
  return form.isPressable || form.hasPicture ? (
    <ContainerBox {...box} form={form} style={style} />
  ) : (
    drawPlainBox({ ...box, style }, Render)
  );
}

function ScrollingBox({
  scroll,
  ...box
}: ComponentProps<typeof ContainerBox> & Pick<ScrollSetting, 'scroll'>) {
  const { Render } = useContext(defaultRendererContext);
  const isHorizontal = Boolean(scroll?.horizontal);
  const { width, height } = box.style;
  const report = (type: 'onScrollBeginDrag' | 'onScrollEndDrag') => {
    const callback = box.events?.[type];
    if (!callback) return undefined;
    return ({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) =>
      callback(isHorizontal ? contentOffset.x : contentOffset.y);
  };
  // A ScrollView takes all the room there is, so its maximum size is set, too.
  const frame = { width, height, maxWidth: width, maxHeight: height };
  return (
    <Render.ScrollView
      style={frame}
      contentContainerStyle={CONTENT}
      horizontal={isHorizontal}
      onScrollBeginDrag={report('onScrollBeginDrag')}
      onScrollEndDrag={report('onScrollEndDrag')}
    >
      <ContainerBox {...box} style={{ ...omit(box.style, ['width', 'height']), ...CONTENT }} />
    </Render.ScrollView>
  );
}
