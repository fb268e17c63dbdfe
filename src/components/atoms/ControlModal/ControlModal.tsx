import { Modal, type ModalProps } from 'react-native';

export type ControlModalProps = Pick<
  ModalProps,
  'animationType' | 'transparent' | 'visible' | 'children'
>;

export const ControlModal = ({
  animationType,
  transparent,
  visible,
  children,
}: ControlModalProps) => (
  <Modal animationType={animationType} transparent={transparent} visible={visible}>
    {children}
  </Modal>
);
