import { useContext, useState, type PropsWithChildren } from 'react';

import { MARGINS, omit, PADDINGS } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { ResizeMode } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';

export interface ContainerBoxProps {
  style: AtomStyle;
  events?: ControlEventCallbacks;
  backgroundImage?: string;
  resizeMode?: ResizeMode;
  /** What a press does, where no text inside says so. */
  label?: string;
}

const NOT_ON_THE_PICTURE = ['minWidth', 'maxWidth', 'minHeight', 'maxHeight', 'borderStyle'];
const FILLS = { width: '100%', height: '100%', position: 'relative', top: 0, left: 0 };

/** A picture in a touchable: the margins lie around the touchable, the paddings in the picture. */
const pictureStyle = (style: AtomStyle) => ({
  ...omit(style, [...NOT_ON_THE_PICTURE, ...MARGINS]),
  ...FILLS,
});

/**
 * Whether a plain view does for the box: it has no picture and took no presses when it was first
 * drawn. One that is given a press later stays a view, which keeps all that is drawn inside it.
 */
export function useIsPlainBox({ backgroundImage, events }: Omit<ContainerBoxProps, 'style'>) {
  const { onPress, onLongPress, onPressOut } = events ?? {};
  const [wasPressable] = useState(Boolean(onPress));
  return !backgroundImage && !onLongPress && !onPressOut && !(onPress && wasPressable);
}

/** A box with the look, the picture and the presses of a container. */
export function ContainerBox(props: PropsWithChildren<ContainerBoxProps & { isPlain: boolean }>) {
  const { Render } = useContext(defaultRendererContext);
  const { style, events, backgroundImage, resizeMode, children } = props;
  const { onPress, onLongPress, onPressOut } = events ?? {};
  const isPressable = Boolean(onPress || onLongPress || onPressOut);
  if (props.isPlain) {
    return (
      <Render.View style={style} onPress={onPress}>
        {children}
      </Render.View>
    );
  }

  const content = backgroundImage ? (
    <Render.ImageBackground
      source={{ uri: backgroundImage }}
      resizeMode={resizeMode}
      style={isPressable ? pictureStyle(style) : style}
    >
      {children}
    </Render.ImageBackground>
  ) : (
    children
  );
  if (!isPressable) return content;
  return (
    <Render.TouchableOpacity
      accessibilityLabel={props.label}
      style={backgroundImage ? omit(style, PADDINGS) : style}
      onPress={onPress}
      onLongPress={onLongPress}
      onPressOut={onPressOut}
    >
      {content}
    </Render.TouchableOpacity>
  );
}
