/** In browsers the toolkit lets the keyboard reach its touchables, but no text. */
export const textButton = {
  ref(node: unknown) {
    const text = node as HTMLElement | null;
    if (!text) return;
    text.setAttribute('role', 'button');
    text.tabIndex = 0;
    text.onkeydown = (event) => {
      if (event.key !== 'Enter' && event.key !== ' ') return;
      event.preventDefault();
      text.click();
    };
  },
};
