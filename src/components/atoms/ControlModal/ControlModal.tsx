import { Modal, type ModalProps } from 'react-native';

import { useOpenSheet } from './openSheets';

export type ControlModalProps = Pick<
  ModalProps,
  'animationType' | 'transparent' | 'visible' | 'children'
>;

export function ControlModal({ animationType, transparent, visible, children }: ControlModalProps) {
  useOpenSheet(visible);
  return (
    <Modal animationType={animationType} transparent={transparent} visible={visible}>
      {children}
    </Modal>
  );
}
