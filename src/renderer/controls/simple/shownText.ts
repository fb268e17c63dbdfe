import { textOf } from '@/shell/textForms';

/** Shoppers read no "undefined": what is not there shows nothing. */
export const shownText = (value: unknown) => (value == null ? '' : textOf(value));
