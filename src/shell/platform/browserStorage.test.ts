import './browserStorage';

function fill() {
  for (let size = 1 << 22; size >= 1; size = Math.floor(size / 2)) {
    try {
      localStorage.setItem(`photo ${size}`, 'x'.repeat(size));
    } catch {
      // less may still find room
    }
  }
}

test('a full browser still connects, and tells of a cart that it does not take', () => {
  fill();
  localStorage.setItem('firebase:previous_websocket_failure', 'true');
  localStorage.setItem('firebase:host:velmora.test', '"s-1.velmora.test"');
  expect(() => localStorage.setItem('cart', 'x'.repeat(100))).toThrow('quota');
});

test('a private window that takes no data keeps them as long as its page', () => {
  localStorage.clear();
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('None', 'QuotaExceededError');
  });
  jest.isolateModules(() => jest.requireActual('./browserStorage'));
  localStorage.setItem('cart', 'milk');
  expect(localStorage.getItem('cart')).toBe('milk');
});
