import { list, text, view } from './elements';
import type { Look } from './look';

interface ChipIds {
  list: string;
  chip: string;
  name: string;
}

/** Categories to choose from, in a row that scrolls sideways. */
export const chips = (ids: ChipIds, look: Look = {}) =>
  list(
    {
      id: ids.list,
      isHorizontal: true,
      width: '100%',
      height: 54, // leaves room for a desktop's scroll bar
      padding: [4, 0, 0, 16],
      ...look,
    },
    view(
      { width: 140, height: 44 },
      view(
        {
          id: ids.chip,
          width: 132,
          height: 44,
          radius: 12,
          background: 'primary.50',
          align: 'center',
          justify: 'center',
        },
        text('', {
          id: ids.name,
          width: 116,
          size: 12,
          bold: true,
          color: 'primary.500',
          textAlign: 'center',
          numberOfLines: 2,
        }),
      ),
    ),
  );
