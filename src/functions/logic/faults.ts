import type { Processor } from '@/processor/types';
import { isTechnical } from '@/shell/textForms';

const TRY_AGAIN = 'Inténtelo nuevamente';

export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}

/** Shows an error: its details in the previewer, but only the texts `forShoppers` to shoppers. */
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

/** Replaces technical errors, which flows would show to shoppers. Only the previewer shows them. */
export const hideTechnicalError = ({ root }: Processor, text: string) =>
  root.isInDevelopment || !isTechnical(text) ? text : TRY_AGAIN;
