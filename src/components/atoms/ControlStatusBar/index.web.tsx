import { useEffect } from 'react';
import type { StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

const shown: { color: string }[] = [];

const drawLast = () =>
  document
    .querySelector('meta[name=theme-color]')
    ?.setAttribute('content', shown.at(-1)?.color ?? 'white');

/** Gives the browser's own bar the colour of the page or overlay that was opened last. */
export function ControlStatusBar({ backgroundColor = 'white' }: Props) {
  useEffect(() => {
    const bar = { color: String(backgroundColor) };
    shown.push(bar);
    drawLast();
    return () => {
      shown.splice(shown.indexOf(bar), 1);
      drawLast();
    };
  }, [backgroundColor]);
  return null;
}
