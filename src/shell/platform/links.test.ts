import { openLink } from './links';

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    opened.push([this.target, this.href].join(' '));
  });
  jest.spyOn(window, 'open').mockImplementation((address, target) => {
    opened.push(`${target} ${String(address)}`);
    return { opener: window } as Window;
  });
});

test.each([
  ['https://velmora.test/a?b=1', '_blank https://velmora.test/a?b=1'],
  ['tel:5512', ' tel:5512'],
  ['whatsapp://send?text=Hola&phone=52', ' whatsapp://send?text=Hola&phone=52'],
])('the link %s opens', async (address, link) => {
  await openLink(address);
  expect(opened).toEqual([link]);
});

test.each(['', 'ofertas', '/ofertas', 'javascript:alert(1)', ' JavaScript:alert(1)', 'data:,x'])(
  'the link "%s" is refused',
  async (address) => {
    await expect(openLink(address)).rejects.toThrow('Could not open');
    expect(opened).toEqual([]);
  },
);

test('a link opens in the same tab if the browser blocks a new window', async () => {
  jest.spyOn(window, 'open').mockReturnValue(null);
  await openLink(`${window.location.href}#ayuda`);
  expect(window.location.hash).toBe('#ayuda');
});
