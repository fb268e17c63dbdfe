import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import type { ConfirmAlertContext } from '@/shell/applicationStore/types';

import { Dialog } from './Dialog';

interface Props {
  confirmAlertContext: ConfirmAlertContext;
}

export function ConfirmAlertRenderer({ confirmAlertContext }: Props) {
  const { root } = useContext(defaultRendererContext).functions.processor;
  const { title, description, onOkText, onCancelText, onOk, onCancel } = confirmAlertContext;
  const answer = (handler?: () => void) => () => {
    root.openConfirmAlert({ isOpened: false });
    handler?.();
  };
  return (
    <Dialog
      title={title}
      description={description}
      buttons={[
        { text: onCancelText || 'Cancelar', onPress: answer(onCancel), isSoft: true },
        { text: onOkText || 'Aceptar', onPress: answer(onOk) },
      ]}
    />
  );
}
