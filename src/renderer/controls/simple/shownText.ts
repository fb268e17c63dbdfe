import { textOf } from '@/shell/textForms';

/** Returns the text to show for a value. For null and undefined it is empty. */
export const shownText = (value: unknown) => (value == null ? '' : textOf(value));
