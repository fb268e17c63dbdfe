import { Modal, type ModalProps } from 'react-native';

import { useNewLayer } from '@/shell/taps';

export type ControlModalProps = Pick<
  ModalProps,
  'animationType' | 'transparent' | 'visible' | 'children'
>;

export function ControlModal({ animationType, transparent, visible, children }: ControlModalProps) {
  useNewLayer(visible);
  return (
    <Modal animationType={animationType} transparent={transparent} visible={visible}>
      {children}
    </Modal>
  );
}
