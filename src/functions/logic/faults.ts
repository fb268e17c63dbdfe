import type { Processor } from '@/processor/types';
import { isTechnical } from '@/shell/textForms';

const TRY_AGAIN = 'Inténtelo nuevamente';

/** Tells the app's authors what is wrong with a record; shoppers never see it. */
export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}

/** For a step that the shopper waits for: authors read what is wrong, shoppers what to do. */
export function alertFault(
  { root }: Processor,
  title: string,
  message: string,
  told: readonly [title: string, message?: string] = ['Algo salió mal', TRY_AGAIN],
) {
  if (root.isInDevelopment) return root.alert(title, message);
  console.error(`${title} ${message}`);
  return root.alert(...told);
}

/** Flows hand on what went wrong as it comes: its own text is for authors. */
export const forShoppers = ({ root }: Processor, text: string) =>
  root.isInDevelopment || !isTechnical(text) ? text : TRY_AGAIN;
