import { useContext, type PropsWithChildren } from 'react';
import { View } from 'react-native';

import {
  cmViewStyleToNativeViewStyle,
  type AtomStyle,
} from '@/components/atoms/ControlView/viewStyle';
import type { BottomMenuSheet } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import { useSheetFocus } from '@/renderer/page/useLayerFocus';
import {
  useAppAtomStyleFromControlStyle,
  useOverlayShadow,
  usePaletteColor,
} from '@/renderer/style/styleHooks';

const CORNER = 24;

const FRAME = {
  width: '100%',
  flexShrink: 1,
  backgroundColor: 'white',
  borderTopLeftRadius: CORNER,
  borderTopRightRadius: CORNER,
  paddingTop: 12,
  paddingRight: 16,
  paddingBottom: 12,
  paddingLeft: 16,
};
/** The content shrinks and scrolls if a low window or the keyboard leaves too little room. */
const BODY = { flexGrow: 0, flexShrink: 1 };
const GRIP = { width: 40, height: 4, borderRadius: 2, alignSelf: 'center', marginBottom: 8 };

function BottomMenuSheetRendererWrapper({
  control,
  children,
}: PropsWithChildren<{ control: BottomMenuSheet }>) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const shadow = useOverlayShadow();
  const style = useAppAtomStyleFromControlStyle()(control.style);
  // `BottomMenuSheetWrapperRenderer` already applies the height from the style to the box around
  // the sheet, so the sheet only has to fill that box.
  const height = style.height === undefined ? undefined : '100%';
  const frame: AtomStyle = { ...FRAME, ...shadow, ...style, height };
  return (
    <View {...useSheetFocus(control.label)} style={cmViewStyleToNativeViewStyle(frame)}>
      <Render.View style={{ ...GRIP, backgroundColor: getColor('black', 200) }} />
      <Render.ScrollView style={BODY}>{children}</Render.ScrollView>
    </View>
  );
}

export const BottomMenuSheetRenderer = ({ control }: { control: BottomMenuSheet }) => (
  <BottomMenuSheetRendererWrapper control={control}>
    {controlChildrenArrayToComponent(control.controls)}
  </BottomMenuSheetRendererWrapper>
);
