import type { CallableArgs } from '@/processor/types';

export function callableBasedOnCurrentOs({ callbacks, executeProcesses, processor }: CallableArgs) {
  const { platformOS } = processor.root;
  const { onIos, onAndroid, onWeb } = callbacks;
  const other = platformOS === 'android' ? onAndroid : onWeb;
  void executeProcesses(undefined, platformOS === 'ios' ? onIos : other);
}
