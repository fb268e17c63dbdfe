import { Platform } from 'react-native';

import { resolveSource } from './source';

test.each([
  ['android', { uri: '/data/photo.jpg' }, { uri: 'file:///data/photo.jpg' }, false],
  ['web', { uri: '/assets/logo.png' }, { uri: '/assets/logo.png' }, true],
  ['android', { uri: 'https://velmora.test/a.png' }, { uri: 'https://velmora.test/a.png' }, true],
  ['android', 7, 7, false],
  ['android', 0, undefined, undefined],
  ['android', [], undefined, undefined],
  ['android', { uri: '' }, undefined, undefined],
  ['android', undefined, undefined, undefined],
])('on %s the picture %j is loaded from %j', (os, given, source, isRemote) => {
  const platform = jest.replaceProperty(Platform, 'OS', os as typeof Platform.OS);
  expect(resolveSource(given)).toEqual(source === undefined ? undefined : { source, isRemote });
  platform.restore();
});
