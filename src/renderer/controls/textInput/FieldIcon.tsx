import { useContext } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { TextInput } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { valueIsString } from '@/shell/values';

type Props = Pick<TextInput, 'iconConfig'> & {
  textStyle: AtomStyle;
  /** Height of the row that contains the icon. */
  height?: number | string;
};

/** Draws the field's icon in the size and colour of its text. */
export function FieldIcon({ iconConfig, textStyle: { fontSize, color }, height }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const icon = iconConfig?.icon;
  const { name, family } = valueIsString(icon) ? { name: icon, family: 'material' } : (icon ?? {});
  if (!iconConfig?.enabled || !name || !fontSize || !color) return null;
  return (
    <Render.View style={{ marginRight: 10, height, justifyContent: 'center' }}>
      <Render.SvgIcon name={name} family={family} size={fontSize} color={color} />
    </Render.View>
  );
}
