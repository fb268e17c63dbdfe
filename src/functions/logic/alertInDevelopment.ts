import type { Processor } from '@/processor/types';

/** Tells the app's authors what is wrong with a record; shoppers never see it. */
export function alertInDevelopment({ root }: Processor, title: string, message: string) {
  if (root.isInDevelopment) root.alert(title, message);
}
