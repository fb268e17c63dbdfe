import type { AlertButton, ShowAlert } from '@/processor/types';

import { isGuarding, listenGuard, reportLayer } from '../taps';

import { addBackListener } from './backButton';

const STYLE = `
.app-alert { width: 318px; max-width: 92%; box-sizing: border-box; padding: 24px;
  border: 0; border-radius: 24px; color: #1d2421; font: 16px/1.2 Lato, sans-serif; }
.app-alert::backdrop { background: rgba(29, 36, 33, 0.5); }
.app-alert h2 { margin: 0 0 8px; font-size: 20px; }
.app-alert p { margin: 0; max-height: 50vh; overflow-y: auto; color: #535956;
  white-space: pre-line; overflow-wrap: anywhere; }
.app-alert div { display: flex; gap: 12px; margin-top: 24px; }
.app-alert button { flex: 1; min-height: 52px; border: 0; border-radius: 26px; cursor: pointer;
  background: #ebf2f0; color: #0a5f3f; font: bold 16px Lato, sans-serif; }
.app-alert button[aria-disabled='true'] { opacity: 0.5; }
.app-alert button:last-child { background: #0a5f3f; color: #fff; }`;

const element = <K extends keyof HTMLElementTagNameMap>(tag: K, text: string) => {
  const made = document.createElement(tag);
  made.textContent = text;
  return made;
};

/** Replaces `Alert`, which does nothing in browsers. Looks like the app's own dialogs. */
export const showAlert: ShowAlert = (title, message = '', buttons) => {
  const shown: AlertButton[] = buttons?.length ? buttons : [{ text: 'Aceptar' }];
  const dialog = document.createElement('dialog');
  dialog.className = 'app-alert';
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title || message);
  dialog.append(element('style', STYLE));
  if (title) dialog.append(element('h2', title));
  if (message) dialog.append(element('p', message));
  const row = document.createElement('div');
  for (const { text, onPress } of shown) {
    const button = element('button', text);
    // Focuses the first button. Otherwise browsers would focus a message that can be scrolled.
    button.autofocus = !row.hasChildNodes();
    button.onclick = ({ detail }) => {
      if (detail && isGuarding()) return; // keys have no `detail`
      // Removes the "back" listener here and not in the `close` event. That event fires later, and
      // until then the listener would block "back" on the page.
      back.remove();
      endGuard();
      dialog.close();
      dialog.remove();
      reportLayer();
      onPress?.();
    };
    row.append(button);
  }
  dialog.append(row);
  // As on phones, "back" neither closes the alert nor leaves the page beneath.
  const back = addBackListener(() => true);
  dialog.oncancel = (event) => event.preventDefault();
  // Browsers close the dialog on a second Escape, even if `cancel` is prevented.
  dialog.onkeydown = (event) => {
    if (event.key === 'Escape') event.preventDefault();
  };
  dialog.onkeyup = (event) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation(); // keeps Escape from closing what is beneath
    row.querySelector('button')?.click(); // by convention the first button cancels
  };
  const endGuard = listenGuard(() => {
    for (const button of row.children) button.ariaDisabled = String(isGuarding());
  });
  document.body.append(dialog);
  dialog.showModal();
  reportLayer();
};
