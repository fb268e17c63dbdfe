import { useEffect } from 'react';

/** The browser's own bar takes the colour of the page beneath it. */
export function ControlStatusBar({ backgroundColor = 'white' }: { backgroundColor?: string }) {
  useEffect(() => {
    document.querySelector('meta[name=theme-color]')?.setAttribute('content', backgroundColor);
  }, [backgroundColor]);
  return null;
}
