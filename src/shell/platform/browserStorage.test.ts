import './browserStorage';

function fill() {
  for (let size = 1 << 22; size >= 1; size = Math.floor(size / 2)) {
    try {
      localStorage.setItem(`photo ${size}`, 'x'.repeat(size));
    } catch {
      // there is no room for this text, but a smaller one may still fit
    }
  }
}

test('if storage is full, Firebase can still connect, but saving the cart fails', () => {
  fill();
  localStorage.setItem('firebase:previous_websocket_failure', 'true');
  localStorage.setItem('firebase:host:velmora.test', '"s-1.velmora.test"');
  expect(() => localStorage.setItem('cart', 'x'.repeat(100))).toThrow('quota');
});

test('in a private window that blocks storage, data lasts until the page is closed', () => {
  localStorage.clear();
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('None', 'QuotaExceededError');
  });
  jest.isolateModules(() => jest.requireActual('./browserStorage'));
  localStorage.setItem('cart', 'milk');
  expect(localStorage.getItem('cart')).toBe('milk');
});
