/** A phone's keyboard takes half of the window, and the page shrinks to the rest of it. */
const showField = () =>
  requestAnimationFrame(() => {
    const field = document.activeElement;
    if (!field?.matches('input, textarea')) return;
    // The browser may have pushed the whole page up.
    window.scrollTo(0, 0);
    field.scrollIntoView({ block: 'nearest' });
  });

window.visualViewport?.addEventListener('resize', showField);
