import { useMemo } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { FlatList, SectionList } from '@/definition/controlRecords';

/** Style of the box around each item. In horizontal lists each item sets its own width. */
export function useFlatListItemWrapperStyle(
  { contentContainerStyle, isHorizontal }: FlatList | SectionList,
  columns?: number,
): AtomStyle {
  const { alignItems, flexDirection, justifyContent } = contentContainerStyle ?? {};
  return useMemo(
    () => ({
      width: isHorizontal ? undefined : `${100 / (columns ?? 1)}%`,
      alignItems: alignItems || undefined,
      flexDirection: flexDirection || undefined,
      justifyContent: justifyContent || undefined,
    }),
    [alignItems, flexDirection, justifyContent, columns, isHorizontal],
  );
}
