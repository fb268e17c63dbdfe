import { on, run } from '../author';
import { showBranches } from '../branches/branchList';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';

import { failureView } from './pageData';
import { icon, list, pageStyle, text, topBar, view } from './pieces';

const { address, frame, keptA, keptB, keptC, name, row } = controls.branches;

/** The row's colour tells the chosen branch; the plate leaves a block of it at the left. */
const branch: ControlSource = view(
  { id: frame, height: 100, padding: [12, 16, 0, 16] },
  view(
    { id: keptA },
    view(
      { id: row, height: 88, radius: [20, 26, 26, 20], background: 'primary.500' },
      view(
        {
          id: keptB,
          absolute: { left: 12, top: 26 },
          width: 36,
          height: 36,
          radius: 18,
          background: 'white',
          align: 'center',
          justify: 'center',
        },
        icon('storefront', { size: 22 }),
      ),
      view(
        {
          id: keptC,
          absolute: { top: 0, right: 0, bottom: 0, left: 60 },
          radius: [0, 20, 20, 0],
          padding: [0, 44, 0, 16],
          background: 'white',
          justify: 'center',
          shadow: 'card',
        },
        text('', { id: name, size: 18, bold: true, numberOfLines: 1 }),
        text('', {
          id: address,
          size: 14,
          color: 'black.600',
          margin: [4, 0, 0, 0],
          numberOfLines: 2,
        }),
        icon('chevron_right', { color: 'black.500', absolute: { right: 12, top: 32 } }),
      ),
    ),
  ),
);

export const page: PageSource = {
  id: pages.branches,
  tag: 'page',
  style: pageStyle('black.50'),
  topNavigationBar: topBar('Sucursales'),
  events: [on('onLoad', ...showBranches)],
  controls: [
    failureView(controls.branches.failed, showBranches.map(run)),
    list(
      { id: controls.branches.list, absolute: { top: 4, right: 0, bottom: 0, left: 0 } },
      branch,
    ),
  ],
};
