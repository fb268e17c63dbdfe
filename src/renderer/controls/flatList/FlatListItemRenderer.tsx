import { memo } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Render } from '@/components/atoms/Render';
import type { ControlRecord } from '@/definition/controlRecords';
import { AppRenderControl } from '@/renderer/control/AppRenderControl';
import { ControlRenderer } from '@/renderer/control/ControlRenderer';
import { controlIsLegacy } from '@/renderer/control/controlChildrenArrayToComponent';
import { isSameControl } from '@/renderer/control/isSameExceptChildren';

interface Props {
  control: ControlRecord | string;
  flatListItemContainer: AtomStyle;
  View: (typeof Render)['View'];
  onLayout?: (event: LayoutChangeEvent) => void;
}

/**
 * Whether the row need not re-render. Changes inside the item do not count, because the item itself
 * subscribes to the store.
 */
const isSameRow = (before: Props, after: Props) =>
  isSameControl(before.control, after.control) &&
  before.flatListItemContainer === after.flatListItemContainer &&
  before.View === after.View &&
  before.onLayout === after.onLayout;

export const FlatListItemRenderer = memo(function FlatListItemRenderer(props: Props) {
  const { control, flatListItemContainer, View, onLayout } = props;
  return (
    <View style={flatListItemContainer} onLayout={onLayout}>
      {controlIsLegacy(control) ? (
        <ControlRenderer control={control} />
      ) : (
        <AppRenderControl controlId={control as string} />
      )}
    </View>
  );
}, isSameRow);
