import { useEffect, useRef } from 'react';
import { SectionList, type SectionListProps, type SectionListScrollParams } from 'react-native';

type Props = Pick<
  SectionListProps<any>,
  | 'sections'
  | 'renderItem'
  | 'renderSectionHeader'
  | 'keyExtractor'
  | 'getItemLayout'
  | 'ItemSeparatorComponent'
  | 'horizontal'
  | 'stickySectionHeadersEnabled'
  | 'onScroll'
> & { scrollToLocation?: SectionListScrollParams };

/** Scrolls only for a new `scrollToLocation` object, so that re-renders do not move the list. */
export function ControlSectionList({ scrollToLocation, ...props }: Props) {
  const list = useRef<SectionList<any>>(null);
  const sections = useRef(props.sections);
  useEffect(() => {
    sections.current = props.sections;
  });
  useEffect(() => {
    const hasSection = scrollToLocation && scrollToLocation.sectionIndex < sections.current.length;
    if (hasSection) list.current?.scrollToLocation(scrollToLocation);
  }, [scrollToLocation]);
  return (
    <SectionList
      ref={list}
      sections={props.sections}
      renderItem={props.renderItem}
      renderSectionHeader={props.renderSectionHeader}
      keyExtractor={props.keyExtractor}
      getItemLayout={props.getItemLayout}
      ItemSeparatorComponent={props.ItemSeparatorComponent}
      horizontal={props.horizontal}
      stickySectionHeadersEnabled={props.stickySectionHeadersEnabled}
      keyboardShouldPersistTaps="handled"
      onScroll={props.onScroll}
    />
  );
}
