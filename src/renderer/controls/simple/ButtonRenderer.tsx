import { useMemo } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Button } from '@/definition/controlRecords';

import { shownText } from './shownText';
import { useSimpleControl } from './useSimpleControl';

const OF_THE_TEXT = new Set([
  ...['color', 'fontSize', 'fontFamily', 'fontWeight', 'fontStyle'],
  ...['textAlign', 'textDecorationLine'],
]);

/** Splits the control's style into one for the box and one for the text in its middle. */
function splitStyle(style: AtomStyle) {
  const box: AtomStyle = { alignItems: 'center', justifyContent: 'center' };
  const text: AtomStyle = { textAlign: 'center' };
  for (const name of Object.keys(style)) (OF_THE_TEXT.has(name) ? text : box)[name] = style[name];
  return { box, text };
}

export function ButtonRenderer({ button }: { button: Button }) {
  const { Render, callbacks, style } = useSimpleControl(button);
  const { box, text } = useMemo(() => splitStyle(style), [style]);
  return (
    <Render.TouchableOpacity
      style={box}
      isChosen={button.isChosen}
      isGuarded={button.isGuarded}
      onPress={callbacks.onPress}
      onLongPress={callbacks.onLongPress}
    >
      <Render.Text style={text}>{shownText(button.text)}</Render.Text>
    </Render.TouchableOpacity>
  );
}
