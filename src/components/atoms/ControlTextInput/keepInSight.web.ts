/**
 * A phone's keyboard takes half of the window. Android shrinks the page to the rest of it; iPhones
 * lay the keyboard over the page, which then has to end above it by itself.
 */
function endAboveKeyboard({ height, scale }: VisualViewport) {
  const { style } = document.body;
  const left = Math.round(height * scale);
  const isCovered = left < document.documentElement.clientHeight - 1;
  style.height = isCovered ? `${left}px` : '';
  style.transform = isCovered ? 'translate(0)' : ''; // sheets end with the page, not with the window
}

const showField = () =>
  requestAnimationFrame(() => {
    const field = document.activeElement;
    if (!field?.matches('input, textarea')) return;
    // The browser may have pushed the whole page up.
    window.scrollTo(0, 0);
    field.scrollIntoView({ block: 'nearest' });
  });

const { visualViewport } = window;
visualViewport?.addEventListener('resize', () => {
  endAboveKeyboard(visualViewport);
  showField();
});
