/**
 * For texts and boxes that take presses: in browsers the toolkit lets the keyboard reach its
 * touchables only.
 */
export const keyedButton = {
  ref(node: unknown) {
    const button = node as HTMLElement | null;
    if (!button) return;
    button.setAttribute('role', 'button');
    button.tabIndex = 0;
    button.onkeydown = (event) => {
      // a field inside has its own keys
      if (event.target !== button || (event.key !== 'Enter' && event.key !== ' ')) return;
      event.preventDefault();
      button.click();
    };
  },
};
