import type { LocalNotification, LocalNotifications } from './localNotifications.types';

const SHOWN_FOR = 8_000;
const STYLE = `
.app-notice { position: fixed; z-index: 1000; top: 12px; left: 50%; transform: translateX(-50%);
  width: 398px; max-width: calc(100vw - 24px); box-sizing: border-box; padding: 14px 16px;
  display: flex; gap: 12px; align-items: center; text-align: left; cursor: pointer; border: 0;
  border-radius: 16px; background: #fff; color: #1d2421; font: 16px/1.4 Lato, sans-serif;
  box-shadow: 0 6px 24px rgba(29, 36, 33, 0.25); }
.app-notice img { width: 44px; height: 44px; border-radius: 8px; object-fit: cover; }
.app-notice strong, .app-notice span { display: block; overflow-wrap: anywhere; }
.app-notice span { color: #535956; }`;

let press: ((data: string) => void) | undefined;
const shown = new Set<HTMLElement>();

const remove = (notice: HTMLElement) => {
  shown.delete(notice);
  notice.remove();
};

function draw({ title, body, largeIconUrl, data }: LocalNotification) {
  const notice = document.createElement('div');
  notice.setAttribute('role', 'alert');
  const style = document.createElement('style');
  style.textContent = STYLE;
  const button = document.createElement('button');
  button.className = 'app-notice';
  const words = document.createElement('div');
  const [heading, text] = [document.createElement('strong'), document.createElement('span')];
  heading.textContent = title;
  text.textContent = body;
  words.append(heading, text);
  if (largeIconUrl) button.append(Object.assign(new Image(), { src: largeIconUrl, alt: '' }));
  button.append(words);
  notice.append(style, button);
  button.onclick = () => {
    remove(notice);
    press?.(data);
  };
  return notice;
}

/** Shows notifications inside the page: they look alike in all browsers and need no permission. */
export const localNotifications: LocalNotifications = {
  onPress(listener) {
    press = listener;
  },
  createChannel: async () => {},
  async show(notification) {
    const notice = draw(notification);
    shown.forEach(remove);
    shown.add(notice);
    document.body.append(notice);
    setTimeout(() => remove(notice), SHOWN_FOR);
  },
  getPermission: async () => 'granted',
  requestPermission: async () => 'granted',
  cancelAll: async () => shown.forEach(remove),
};
