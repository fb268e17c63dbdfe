import { act, fireEvent, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { SectionList } from '@/definition/controlRecords';

import { makeProbe, onePage, renderPages } from '../../../../test/renderPages';

const measured = { nativeEvent: { layout: { height: 60 } } };

test('every press on a tab scrolls to its section, even a second press on the same tab', async () => {
  const { Probe, handed } = makeProbe();
  const control = {
    id: 'list',
    tag: 'sectionList',
    categoryField: 'category',
    controls: ['PAN', 'LACTEOS'].map((id) => ({ id, tag: 'View' })),
  } as SectionList;
  const { processor, update } = await renderPages(
    { pages: onePage(control) },
    { context: { Render: { ...Render, SectionList: Probe } } },
  );
  for (const category of ['PAN', 'LACTEOS']) {
    const itemContext = { id: category, data: { category } };
    processor.root.setControlRunContext(category, { processor, itemContext });
  }
  await update('list', { controls: [...control.controls!] });
  act(() => handed().renderItem({ item: {} }).props.onLayout(measured));
  const targets = [1, 2].map(() => {
    fireEvent.click(screen.getByRole('button', { name: 'LACTEOS' }));
    return handed().scrollToLocation;
  });
  expect(targets[1]).toEqual({ animated: true, itemIndex: 0, sectionIndex: 1 });
  expect(targets[1]).not.toBe(targets[0]);
});
