import type { Processor } from '@/processor/types';

/** Tells the app's authors what is wrong with a record; shoppers never see it. */
export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}

/** For a step that the shopper waits for: authors read what is wrong, shoppers that something is. */
export function alertFault({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) return root.alert(title, message);
  console.error(`${title} ${message}`);
  return root.alert('Algo salió mal', 'Inténtelo nuevamente');
}
