import { on, type Steps } from '../dsl';
import type { ControlSource } from '../pageSource';

import { icon, text, view } from './elements';

interface InfoRow {
  lead: ControlSource;
  caption?: string;
  /** Id of the text control. */
  id: string;
  /** Draws a line between this row and the one above. */
  line?: boolean;
  onPress?: Steps;
}

/** A row with an icon and a text, and an arrow if it can be pressed. */
export const infoRow = ({ lead, caption, id, line, onPress }: InfoRow) =>
  view(
    {
      height: 72,
      justify: 'center',
      padding: [0, 44, 0, 72],
      ...(line && { border: [1, 0, 0, 0], borderColor: 'black.100' }),
      ...(onPress && { events: [on('onPress', ...onPress)] }),
    },
    view({ absolute: { left: 16, top: 14 } }, lead),
    !!caption && text(caption, { size: 14, color: 'black.600', margin: [0, 0, 2, 0] }),
    text('', { id, bold: true, numberOfLines: 2 }),
    onPress && icon('chevron_right', { color: 'black.500', absolute: { right: 12, top: 24 } }),
  );
