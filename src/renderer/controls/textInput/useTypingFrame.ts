import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Makes the border of a focused field look twice as wide, without moving anything. */
export function useTypingFrame() {
  const color = usePaletteColor()('primary', 500);
  return { borderColor: color, boxShadow: `0 0 0 1px ${color}` };
}
