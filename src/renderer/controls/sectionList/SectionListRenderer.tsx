import { useCallback, useContext, useMemo, useReducer, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import type { SectionList } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { FlatListItemRenderer } from '../flatList/FlatListItemRenderer';
import { ListSearchInput } from '../flatList/ListSearchInput';
import type { ItemEntry } from '../flatList/items';
import { useFlatListItemWrapperStyle } from '../flatList/useFlatListItemWrapperStyle';
import { useListStyle } from '../flatList/useListStyle';

import { CategoryTabs } from './CategoryTabs';
import { buildControlsByCategory, type Section } from './buildControlsByCategory';
import { buildRowLayout, SEPARATOR } from './rowLayout';
import { useSectionStyles } from './useSectionStyles';

function useSections(list: SectionList, searchInput: string) {
  const { processor } = useContext(defaultRendererContext).functions;
  const { categoryField, controls, filterProperty, filterEnabled } = list;
  return useMemo(
    () =>
      buildControlsByCategory({
        categoryField,
        controls,
        processor,
        filterProperty,
        filterEnabled: Boolean(filterEnabled),
        searchInput,
      }),
    [categoryField, controls, processor, filterProperty, filterEnabled, searchInput],
  );
}

/** Measures how long a header and an item are in the scroll direction. */
function useMeasuredLengths(isHorizontal: boolean) {
  const [lengths, setLengths] = useState({ header: 0, item: 0 });
  const measure = useCallback(
    (kind: 'header' | 'item') =>
      ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        const length = isHorizontal ? layout.width : layout.height;
        setLengths((known) => (known[kind] === length ? known : { ...known, [kind]: length }));
      },
    [isHorizontal],
  );
  return {
    lengths,
    onHeaderLayout: useMemo(() => measure('header'), [measure]),
    onItemLayout: useMemo(() => measure('item'), [measure]),
  };
}

/** Returns where to scroll to, and a function to call when a category tab is pressed. */
function useScrollTarget(
  { scrollToCategory }: SectionList,
  { names, searchText, isMeasured }: { names: string[]; searchText: string; isMeasured: boolean },
) {
  const sectionIndex = scrollToCategory ? names.indexOf(scrollToCategory) : -1;
  const allNames = names.join();
  const [presses, notePress] = useReducer((count: number) => count + 1, 0);
  const scrollTarget = useMemo(
    () =>
      isMeasured && sectionIndex >= 0
        ? { animated: !wantsLessMotion(), itemIndex: 0, sectionIndex }
        : undefined,
    // Each new target scrolls the list: after a press on a tab, or when new sections or a search
    // have moved the chosen section. Changes inside an item must not scroll the list.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [isMeasured, sectionIndex, allNames, searchText, presses],
  );
  return { scrollTarget, notePress };
}

export function SectionListRenderer({ listControl }: { listControl: SectionList }) {
  const { Render } = useContext(defaultRendererContext);
  const { onScroll } = useControlEvents(listControl);
  const updateControl = useAppStateUpdateControlById();
  const [searchText, setSearchText] = useState('');
  const [sections, names] = useSections(listControl, searchText);
  const styles = useSectionStyles(listControl);
  const style = useListStyle(listControl);
  const itemStyle = useFlatListItemWrapperStyle(listControl);
  const isHorizontal = Boolean(listControl.isHorizontal);
  const { lengths, onHeaderLayout, onItemLayout } = useMeasuredLengths(isHorizontal);

  // `getItemLayout` needs a measured item: with rows of length 0 the list would draw all of them.
  const isMeasured = lengths.item > 0;
  const getItemLayout = useMemo(
    () => (isMeasured ? buildRowLayout(sections, lengths) : undefined),
    [isMeasured, sections, lengths],
  );
  const { scrollTarget, notePress } = useScrollTarget(listControl, {
    names,
    searchText,
    isMeasured,
  });

  return (
    <Render.View style={style}>
      {listControl.filterEnabled && (
        <ListSearchInput list={listControl} text={searchText} onChangeText={setSearchText} />
      )}
      {!listControl.noCategoriesTab && (
        <CategoryTabs
          names={names}
          tabStyle={styles.tab}
          textStyle={styles.tabText}
          onChoose={(name) => {
            updateControl({ control: listControl, dataToUpdate: { scrollToCategory: name } });
            notePress();
          }}
        />
      )}
      <Render.SectionList
        sections={sections}
        keyExtractor={({ key }: ItemEntry) => key}
        stickySectionHeadersEnabled={false}
        onScroll={onScroll}
        horizontal={isHorizontal}
        ItemSeparatorComponent={Separator}
        scrollToLocation={scrollTarget}
        getItemLayout={getItemLayout}
        renderSectionHeader={({ section }) => (
          <Render.View style={styles.header} onLayout={onHeaderLayout}>
            <Render.Text style={styles.headerText}>{(section as Section).title}</Render.Text>
          </Render.View>
        )}
        renderItem={({ item }: { item: ItemEntry }) => (
          <FlatListItemRenderer
            control={item.control}
            flatListItemContainer={itemStyle}
            View={Render.View}
            onLayout={onItemLayout}
          />
        )}
      />
    </Render.View>
  );
}

function Separator() {
  const { Render } = useContext(defaultRendererContext);
  return <Render.View style={{ height: SEPARATOR, backgroundColor: '#d1d1d1' }} />;
}
