import { useContext, useReducer } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import { inputValueApplyTextMask } from '@/renderer/controls/textInput/inputValueApplyTextMask';
import { usePaletteColor } from '@/renderer/style/styleHooks';
import type { InputDialogContext } from '@/shell/applicationStore/types';

import { Dialog } from './Dialog';

const FIELD = {
  height: 52,
  marginTop: 16,
  borderRadius: 16,
  borderWidth: 1,
  paddingLeft: 16,
  paddingRight: 16,
  fontSize: 16,
};

/** The text typed into each dialog, which survives when a page change remounts the component. */
const typed = new WeakMap<InputDialogContext, string>();

interface Props {
  inputDialogContext: InputDialogContext;
}

export function InputDialogRenderer({ inputDialogContext }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const [, draw] = useReducer((count: number) => count + 1, 0);
  const text = typed.get(inputDialogContext) ?? '';
  const { title, description, mask, onSubmit, onClose, onEmpty } = inputDialogContext;
  const answer = (handler?: () => void) => {
    functions.processor.root.openInputDialog({ isOpened: false });
    handler?.();
  };
  const change = (inputValue: string) => {
    typed.set(inputDialogContext, inputValueApplyTextMask({ inputValue, mask }));
    draw();
  };
  const colors = {
    color: getColor('black', 900),
    backgroundColor: getColor('black', 50),
    borderColor: getColor('black', 200),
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
        style={{ ...FIELD, ...colors }}
        value={text}
        onChangeText={change}
        onSubmitEditing={submit}
      />
    </Dialog>
  );
}
