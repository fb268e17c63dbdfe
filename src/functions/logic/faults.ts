import type { Processor } from '@/processor/types';
import { isTechnical } from '@/shell/textForms';

const TRY_AGAIN = 'Inténtelo nuevamente';

export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}

/** Shows an error. Preview builds show the details, all other builds the texts `forShoppers`. */
export function alertError(
  { root }: Processor,
  title: string,
  message: string,
  forShoppers: readonly [title: string, message?: string] = ['Algo salió mal', TRY_AGAIN],
) {
  if (root.isInDevelopment) return root.alert(title, message);
  console.error(`${title} ${message}`);
  return root.alert(...forShoppers);
}

/** Replaces the text of an exception, which flows would otherwise show to shoppers. */
export const hideTechnicalError = ({ root }: Processor, text: string) =>
  root.isInDevelopment || !isTechnical(text) ? text : TRY_AGAIN;
