import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Twice as strong as the hairline that it lies on, without moving anything. */
export function useTypingFrame() {
  const color = usePaletteColor()('primary', 500);
  return { borderColor: color, boxShadow: `0 0 0 1px ${color}` };
}
