import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';

import type { Control, ControlEvent } from '@/definition/controlRecords';
import { BUILT_IN_FUNCTIONS } from '@/processor/definitionKeys';
import { preloadLazyModules } from '@/shell/lazyModules';

import { prepareApp } from '../test/prepareApp';
import { note, self } from '../test/records';

const isAndroid = Platform.OS === 'android';

test('all lazily loaded parts of the app can be loaded', async () => {
  expect(await preloadLazyModules()).toEqual([]);
});

const place = { latitude: 21, longitude: -101 };
const size = { width: { value: 300 }, height: { value: 200 } };
const telling = <Type extends string>(type: Type): ControlEvent<Type>[] => [
  { id: `evn_${type}`, type, process: ['tell'] },
];
const functions = {
  tell: note({ source: 'eventOutputs' }),
  ask: {
    function: BUILT_IN_FUNCTIONS.ANDROID_CHECK_DEVELOPER_OPTIONS_ARE_ENABLED,
    callback: { ak: ['off'], al: ['unknown'] },
  },
  off: note(self('options off')),
  unknown: note(self('no options')),
};
const controls: Control[] = [
  {
    id: 'map',
    tag: 'map',
    style: size,
    markers: { store: place },
    areas: { near: { center: place, radius: 500 } },
    events: telling('onRegionChangeComplete'),
  },
  { id: 'weight', tag: 'slider', max: 5, events: telling('onChange') },
  {
    id: 'day',
    tag: 'datePicker',
    value: '24-12-2026',
    dateFormat: 'DD-MM-YYYY',
    events: telling('onDateChange'),
  },
  {
    id: 'ask',
    tag: 'button',
    text: 'Opciones',
    events: [{ id: 'evn_ask', type: 'onPress', process: ['ask'] }],
  },
  { id: 'mail', tag: 'ionitem', placeHolder: 'Correo', value: 'ana@velmora.test' },
  { id: 'sales', tag: 'graphicView', typeGraphic: 'barChart', data: [7], labels: ['Enero'] },
];

test('maps, sliders, date pickers and charts work on phones', async () => {
  const { lazyFunctions } = await import('@/lazyCode');
  const app = await prepareApp(
    {
      googleApis: { googleApiKey: 'key' },
      pages: { page: { id: 'page', tag: 'page', initialPage: true, controls } },
      functions,
    },
    { callables: lazyFunctions },
  );
  render(<app.Pages />);
  const part = (kind: string) => screen.UNSAFE_getByType(kind as never);
  await screen.findByText('24-12-2026');
  fireEvent(part('MapView'), 'regionChangeComplete', { ...place, latitudeDelta: 0.1 });
  fireEvent(part('Slider'), 'valueChange', 3);
  fireEvent.press(screen.getByText('Opciones'));
  fireEvent.press(screen.getByText('24-12-2026'));
  fireEvent(part('DatePicker'), 'valueChange', {}, new Date(2026, 11, 31));
  if (!isAndroid) fireEvent.press(screen.getByText('Done'));
  const answers = [place, 3, '31-12-2026', isAndroid ? 'options off' : 'no options'];
  await waitFor(() => expect(app.trace).toEqual(expect.arrayContaining(answers)));
  expect(JSON.stringify(screen.toJSON())).toContain('"content":"Enero"');
  screen.getByLabelText('Correo'); // the label stays, although the value hides the placeholder
});
