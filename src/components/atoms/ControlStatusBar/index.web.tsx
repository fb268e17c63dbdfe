import { useEffect } from 'react';
import type { StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

/** The browser's own bar takes the colour of the page beneath it. */
export function ControlStatusBar({ backgroundColor = 'white' }: Props) {
  useEffect(() => {
    document
      .querySelector('meta[name=theme-color]')
      ?.setAttribute('content', String(backgroundColor));
  }, [backgroundColor]);
  return null;
}
