import { useContext } from 'react';

import type { Text } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useDrawingWithEvents } from '@/renderer/events/useDrawingWithEvents';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

import { shownText } from './shownText';

export function TextAreaRenderer({ textControl }: { textControl: Text }) {
  const { Render } = useContext(defaultRendererContext);
  const style = useAppAtomStyleFromControlStyle()(textControl.style);
  const text = shownText(textControl.text);
  return useDrawingWithEvents(textControl, ({ onPress }) => (
    <Render.Text
      style={style}
      heading={text ? textControl.heading : undefined}
      numberOfLines={textControl.numberOfLines || undefined}
      onPress={onPress}
    >
      {text}
    </Render.Text>
  ));
}
