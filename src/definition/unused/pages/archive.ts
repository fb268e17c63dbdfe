import { text, view } from '../../components/elements';
import { field } from '../../components/field';
import { controls } from '../../controlIds';
import { pages } from '../../pageIds';
import type { ControlSource, PageSource } from '../../pageSource';

const { archive } = controls;

const fields = [
  archive.searchFieldB,
  archive.searchFieldC,
  archive.formA,
  archive.formB,
  archive.formC,
  archive.formD,
  archive.formE,
  archive.formF,
  archive.changeB,
  archive.changeC,
].map((id) => field({ id }));

const texts = [archive.currentSearchB, archive.currentSearchC, archive.total].map((id) =>
  text('', { id }),
);

const boxes = [archive.changeBoxB, archive.changeBoxC, archive.addressBox].map((id) =>
  view({ id }),
);

const switches = [archive.pickupB, archive.pickupC].map((id): ControlSource => ({
  tag: 'switch',
  id,
}));

/** Keeps some controls of deleted pages, because steps in `unused` still refer to them. */
export const page: PageSource = {
  id: pages.archive,
  tag: 'page',
  label: 'Archivo',
  controls: [...fields, ...texts, ...boxes, ...switches],
};
