/**
 * Makes the page end above a phone's on-screen keyboard. Android's browsers shrink the page
 * themselves, but on iPhones the keyboard covers it.
 */
function endAboveKeyboard({ height, scale }: VisualViewport) {
  const { style } = document.body;
  const visibleHeight = Math.round(height * scale);
  const isCovered = visibleHeight < document.documentElement.clientHeight - 1;
  style.height = isCovered ? `${visibleHeight}px` : '';
  // Makes sheets end above the keyboard, too. They have a fixed position, which is relative to the
  // window unless the body has a transform.
  style.transform = isCovered ? 'translate(0)' : '';
}

const showField = () =>
  requestAnimationFrame(() => {
    const field = document.activeElement;
    if (!field?.matches('input, textarea')) return;
    // Scrolls the window back in case the browser has moved the whole page up.
    window.scrollTo(0, 0);
    field.scrollIntoView({ block: 'nearest' });
  });

const { visualViewport } = window;
visualViewport?.addEventListener('resize', () => {
  endAboveKeyboard(visualViewport);
  showField();
});
