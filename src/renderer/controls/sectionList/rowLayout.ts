import type { Section } from './buildControlsByCategory';

export const SEPARATOR = 0.5;

/**
 * Builds `getItemLayout`, with which the list can scroll to sections that are not drawn yet. Each
 * section has a header, its items with separators between them, and an empty footer.
 */
export function buildRowLayout(sections: Section[], lengths: { header: number; item: number }) {
  const rows: { length: number; offset: number; index: number }[] = [];
  let offset = 0;
  const add = (length: number) => {
    rows.push({ length, offset, index: rows.length });
    offset += length;
  };
  for (const { data } of sections) {
    add(lengths.header);
    data.forEach((_item, place) =>
      add(place < data.length - 1 ? lengths.item + SEPARATOR : lengths.item),
    );
    add(0);
  }
  return (_sections: unknown, index: number) => rows[index] ?? { length: 0, offset, index };
}
