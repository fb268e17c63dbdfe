import type { Processor } from '@/processor/types';
import { isTechnical } from '@/shell/textForms';

const TRY_AGAIN = 'Inténtelo nuevamente';

export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}

/** For errors that stop the shopper: shows the details in development builds, otherwise `told`. */
export function alertError(
  { root }: Processor,
  title: string,
  message: string,
  told: readonly [title: string, message?: string] = ['Algo salió mal', TRY_AGAIN],
) {
  if (root.isInDevelopment) return root.alert(title, message);
  console.error(`${title} ${message}`);
  return root.alert(...told);
}

/** Flows show errors as they are, so this hides technical ones, except in development builds. */
export const hideTechnicalError = ({ root }: Processor, text: string) =>
  root.isInDevelopment || !isTechnical(text) ? text : TRY_AGAIN;
