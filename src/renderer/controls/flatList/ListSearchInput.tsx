import { useContext } from 'react';

import type { FlatList, SectionList } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Uses padding: as the field is 100% wide, margins would push it off the screen. */
const flatListSearchInputStyle = {
  paddingLeft: 15,
  paddingRight: 15,
  width: '100%',
  height: 50,
  flexShrink: 0,
  color: 'black',
  fontSize: 16, // mobile browsers zoom in on fields with a smaller font
};

interface Props {
  list: FlatList | SectionList;
  text: string;
  onChangeText: (text: string) => void;
}

export function ListSearchInput({ list, text, onChangeText }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  return (
    <Render.TextInput
      placeholder={list.filterPlaceholder || `Search by ${list.filterProperty}`}
      placeholderTextColor={getColor('black', 500)}
      value={text}
      onChangeText={onChangeText}
      style={flatListSearchInputStyle}
    />
  );
}
