import { Modal, type ModalProps } from 'react-native';

type Props = Pick<ModalProps, 'animationType' | 'transparent' | 'visible' | 'children'>;

export const ControlModal = ({ animationType, transparent, visible, children }: Props) => (
  <Modal animationType={animationType} transparent={transparent} visible={visible}>
    {children}
  </Modal>
);
