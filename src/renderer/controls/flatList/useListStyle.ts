import { useMemo } from 'react';

import type { FlatList, SectionList } from '@/definition/controlRecords';
import { useControlParentNotNewById } from '@/renderer/events/useControlParentNotNewById';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

import { useContainerStyle } from '../container/containerStyle';

/** Styles a list like a container, but always as a column: its search field is above the rows. */
export function useListStyle({ id, style }: FlatList | SectionList) {
  const parent = useControlParentNotNewById(id);
  const inColumn = useMemo(() => ({ ...style, flexDirection: 'column' }) as const, [style]);
  return useAppAtomStyleFromControlStyle()(useContainerStyle(inColumn, parent));
}
