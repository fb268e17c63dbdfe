import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import type { AlertContext } from '@/shell/applicationStore/types';

import { Dialog } from './Dialog';

const PICTURE = { width: '100%', height: 140, marginTop: 16 };

export function AlertRenderer({ alertContext }: { alertContext: AlertContext }) {
  const { Render, functions } = useContext(defaultRendererContext);
  const { title, description, imageSrc, onOk } = alertContext;
  const close = () => {
    functions.processor.root.openAlert({ isOpened: false });
    onOk?.();
  };
  return (
    <Dialog title={title} description={description} buttons={[{ text: 'Ok', onPress: close }]}>
      {imageSrc && <Render.Image source={{ uri: imageSrc }} resizeMode="contain" style={PICTURE} />}
    </Dialog>
  );
}
