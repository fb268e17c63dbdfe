import { createElement, Fragment, useContext, useState, type PropsWithChildren } from 'react';

import { CORNERS, MARGINS, omit, PADDINGS, pick } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { ResizeMode } from '@/definition/controlRecords';
import { defaultRendererContext, type RendererContext } from '@/renderer/context';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';

export interface ContainerBoxProps {
  style: AtomStyle;
  events?: ControlEventCallbacks;
  backgroundImage?: string;
  resizeMode?: ResizeMode;
  /** Tells screen readers what a press does, if no text inside the box does. */
  label?: string;
  isChosen?: boolean;
  isGuarded?: boolean;
}

type BoxProps = PropsWithChildren<ContainerBoxProps>;

interface BoxForm {
  isPressable: boolean;
  hasPicture: boolean;
}

const NOT_ON_THE_PICTURE = ['minWidth', 'maxWidth', 'minHeight', 'maxHeight', 'borderStyle'];
const FILLS = { width: '100%', height: '100%', position: 'relative', top: 0, left: 0 };

/**
 * Style of a picture that fills a touchable. The touchable has the size and the margins of the box,
 * the picture has its paddings.
 */
const pictureStyle = (style: AtomStyle) => ({
  ...omit(style, [...NOT_ON_THE_PICTURE, ...MARGINS]),
  ...FILLS,
});

const isPressed = ({ events }: Pick<ContainerBoxProps, 'events'>) =>
  Boolean(events?.onPress || events?.onLongPress || events?.onPressOut);

const pressesOf = ({ events, label, isChosen }: Omit<ContainerBoxProps, 'style'>) => ({
  accessibilityLabel: label,
  isChosen,
  onPress: events?.onPress,
  onLongPress: events?.onLongPress,
  onPressOut: events?.onPressOut,
});

/**
 * Remembers which components the box was first drawn with, to keep using them. If they changed,
 * React would remount the content, and typed text and scroll positions would be lost. The same
 * components can also handle press events and pictures that are added later.
 */
export function useBoxForm(box: Omit<ContainerBoxProps, 'style'>): BoxForm {
  const isPressable = isPressed(box);
  const [form, setForm] = useState({ isPressable, hasPicture: Boolean(box.backgroundImage) });
  // Replaces a touchable by a plain view when it loses its press events. Otherwise the touchable
  // would block presses meant for the box around it.
  if (form.isPressable && !isPressable) setForm({ ...form, isPressable });
  return form;
}

const pictureOf = ({ backgroundImage, resizeMode }: ContainerBoxProps) => ({
  source: { uri: backgroundImage },
  resizeMode,
});

const BEHIND = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: -1 };

/** Draws a picture that was added later. It comes last, so that React keeps the other children. */
function withLatePicture(
  { children, ...box }: BoxProps,
  { ImageBackground }: RendererContext['Render'],
) {
  if (!box.backgroundImage) return children;
  const style = { ...pick(box.style, CORNERS), ...BEHIND };
  const picture = <ImageBackground {...pictureOf(box)} style={style} />;
  return createElement(Fragment, null, ...[children].flat(), picture);
}

/** A function and not a component, to save time: it draws most boxes of a page. */
export const drawPlainBox = (box: BoxProps, Render: RendererContext['Render']) => (
  <Render.View style={box.style} {...pressesOf(box)}>
    {withLatePicture(box, Render)}
  </Render.View>
);

/** Draws a box with the style, background picture and press events of a container. */
export function ContainerBox({ form, ...box }: BoxProps & { form: BoxForm }) {
  const { Render } = useContext(defaultRendererContext);
  const { style, children } = box;
  const presses = pressesOf(box);
  if (form.isPressable) {
    return (
      <Render.TouchableOpacity
        style={form.hasPicture ? omit(style, PADDINGS) : style}
        isGuarded={box.isGuarded}
        {...presses}
      >
        {form.hasPicture ? (
          <Render.ImageBackground {...pictureOf(box)} style={pictureStyle(style)}>
            {children}
          </Render.ImageBackground>
        ) : (
          withLatePicture(box, Render)
        )}
      </Render.TouchableOpacity>
    );
  }
  if (!form.hasPicture) return drawPlainBox(box, Render);
  return (
    <Render.ImageBackground {...pictureOf(box)} style={style} {...presses}>
      {children}
    </Render.ImageBackground>
  );
}
