import { returnToBranchChoice, showBranches } from '../branches/branchList';
import {
  bottomBar,
  icon,
  iconButton,
  list,
  pageStyle,
  secondaryButton,
  text,
  topBar,
  view,
} from '../components/elements';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { openLoader } from '../steps';

const { address, frame, information, isOpen, box, disc, plate, name, row } = controls.branches;

/** The background of `row` marks the chosen branch. `plate` covers it, except for the left end. */
const branch: ControlSource = view(
  { id: frame, height: 116, padding: [12, 16, 0, 16] },
  view(
    { id: box },
    view(
      { id: row, height: 104, radius: [20, 26, 26, 20], background: 'primary.500' },
      view(
        {
          id: disc,
          absolute: { left: 12, top: 34 },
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
          id: plate,
          absolute: { top: 0, right: 0, bottom: 0, left: 60 },
          radius: [0, 20, 20, 0],
          padding: [0, 52, 0, 16],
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
        text('', { id: isOpen, size: 14, bold: true, margin: [4, 0, 0, 0] }),
      ),
    ),
    iconButton('info_outline', {
      id: information,
      color: 'black.500',
      absolute: { right: 4, top: 28 },
    }),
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
      { id: controls.branches.list, absolute: { top: 4, right: 0, bottom: 84, left: 0 } },
      branch,
    ),
    bottomBar(
      secondaryButton('Buscar la sucursal más cercana', {
        width: '100%',
        onPress: [openLoader(), returnToBranchChoice],
      }),
    ),
  ],
};
