/**
 * Makes pressable texts and boxes usable by keyboard: React Native for Web only does this for its
 * touchables.
 */
export const keyedButton = {
  ref(node: unknown) {
    const button = node as HTMLElement | null;
    if (!button) return;
    button.setAttribute('role', 'button');
    button.tabIndex = 0;
    button.onkeydown = (event) => {
      // Ignores keys that are typed into a field inside the button.
      if (event.target !== button || (event.key !== 'Enter' && event.key !== ' ')) return;
      event.preventDefault();
      button.click();
    };
  },
};
