import { useContext, useState } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import { inputValueApplyTextMask } from '@/renderer/controls/textInput/inputValueApplyTextMask';
import { usePaletteColor } from '@/renderer/style/styleHooks';
import type { InputDialogContext } from '@/shell/applicationStore/types';

import { Dialog } from './Dialog';

const FIELD = {
  height: 52,
  marginTop: 16,
  borderRadius: 16,
  paddingLeft: 16,
  paddingRight: 16,
  fontSize: 16,
};

interface Props {
  inputDialogContext: InputDialogContext;
}

export function InputDialogRenderer({ inputDialogContext }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const [typed, setTyped] = useState({ dialog: inputDialogContext, text: '' });
  const text = typed.dialog === inputDialogContext ? typed.text : '';
  const { title, description, mask, onSubmit, onClose, onEmpty } = inputDialogContext;
  const answer = (handler?: () => void) => {
    functions.processor.root.openInputDialog({ isOpened: false });
    handler?.();
  };
  const submit = () => answer(text === '' ? onEmpty : () => onSubmit?.(text));
  return (
    <Dialog
      title={title}
      description={description}
      buttons={[
        { text: 'Cancelar', onPress: () => answer(onClose), isSoft: true },
        { text: 'Aceptar', onPress: submit },
      ]}
    >
      <Render.TextInput
        editable
        accessibilityLabel={title || description}
        style={{ ...FIELD, color: getColor('black', 900), backgroundColor: getColor('black', 50) }}
        value={text}
        onChangeText={(inputValue: string) =>
          setTyped({
            dialog: inputDialogContext,
            text: inputValueApplyTextMask({ inputValue, mask }),
          })
        }
        onSubmitEditing={submit}
      />
    </Dialog>
  );
}
