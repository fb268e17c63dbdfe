import { useEffect, useEffectEvent } from 'react';
import { Modal, type ModalProps } from 'react-native';

import { addBackListener } from '@/shell/platform/backButton';
import { useNewLayer } from '@/shell/taps';

/** A sheet above all pages. "Back" closes it. */
export function SheetModal({ onClose, ...props }: ModalProps & { onClose: () => void }) {
  useNewLayer();
  // in browsers, which do not call `onRequestClose` for their back button
  const takeBack = useEffectEvent(() => {
    onClose();
    return true;
  });
  useEffect(() => {
    const subscription = addBackListener(() => takeBack());
    return () => subscription.remove();
  }, []);
  return <Modal transparent onRequestClose={onClose} {...props} />;
}
