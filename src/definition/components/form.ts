import { control, on, withId, type Steps } from '../dsl';
import { shortIdOf } from '../ids';
import type { ControlSource } from '../pageSource';
import { modify, when } from '../steps';

import {
  bottomButtons,
  button,
  icon,
  iconButton,
  pageStyle,
  pageTitle,
  pressedByEnter,
  scroll,
  text,
  textButton,
  view,
} from './elements';
import { field } from './field';

interface Form {
  iconName: string;
  title: string;
  hint: string;
  /** The main button, at the bottom edge. Pass its `id` to the last field as `submit`, too. */
  action: { label: string; id: string; onPress: Steps };
  /** A less prominent button below the main one, to leave the form. */
  wayOut?: { label: string; onPress: Steps };
  /** Space above the content, for pages without a top bar. */
  top?: number;
}

/** A page with a short form: an explanation, the fields, and one main button at the bottom. */
export const formPage = (
  { iconName, title, hint, action, wayOut, top = 16 }: Form,
  ...fields: ControlSource[]
) => ({
  tag: 'page' as const,
  avoidKeboard: true,
  style: pageStyle(),
  controls: [
    scroll(
      { absolute: { top: 0, right: 0, bottom: wayOut ? 132 : 84, left: 0 } },
      view(
        { padding: [top, 24, 16, 24] },
        view(
          {
            width: 72,
            height: 72,
            radius: 24,
            background: 'primary.50',
            align: 'center',
            justify: 'center',
          },
          icon(iconName, { size: 36, color: 'primary.500' }),
        ),
        pageTitle(title, { margin: [24, 0, 8, 0] }),
        text(hint, { color: 'black.600', margin: [0, 0, 28, 0] }),
        ...fields,
      ),
    ),
    bottomButtons(
      button(action.label, pressedByEnter(action.id, action.onPress)),
      wayOut && textButton(wayOut.label, { margin: [8, 0, 0, 0], onPress: wayOut.onPress }),
    ),
  ],
});

type FieldOptions = Parameters<typeof field>[0];

const eyeOf = (field: string) => shortIdOf(`eye of ${field}`);
const setSecret = (field: string, isSecret: boolean): Steps => [
  modify(field, 'secure-text-entry', isSecret),
  modify(eyeOf(field), 'src.name', isSecret ? 'visibility' : 'visibility_off'),
];

export const hidePassword = (field: string) => setSecret(field, true);

const showOrHide = (field: string) =>
  when(
    control(field, 'secure-text-entry'),
    '==',
    true,
    setSecret(field, false),
    hidePassword(field),
  );

export const emailField = (options: FieldOptions) =>
  field({
    hint: 'Correo',
    icon: 'mail_outline',
    keyboardType: 'email-address',
    autoComplete: 'email',
    ...options,
  });

/** `eye` is the fixed id of the step that shows or hides the password, see `withId`. */
export const passwordField = ({
  eye,
  id,
  ...options
}: FieldOptions & { eye: string; id: string }) =>
  field(
    {
      id,
      hint: 'Contraseña',
      icon: 'lock_outline',
      secret: true,
      padding: [0, 51, 0, 45],
      margin: [12, 0, 0, 0],
      ...options,
    },
    iconButton('visibility', {
      id: eyeOf(id),
      absolute: { right: 4, top: 2 },
      color: 'black.500',
      events: [on('onPress', withId(eye, showOrHide(id)))],
    }),
  );

interface CodeField {
  id: string;
  hintId: string;
  confirm: string;
  sendAgain: Steps;
}

/** A field with large digits for a code, and a button to request another one. */
export const codeField = ({ id, hintId, confirm, sendAgain }: CodeField) => [
  field({
    id,
    height: 64,
    padding: 0,
    border: 0,
    background: 'transparent',
    size: 28,
    hasPlaces: true,
    label: 'Código',
    keyboardType: 'number-pad',
    autoComplete: 'one-time-code',
    submit: confirm,
    textFieldConfig: { charMax: 6 },
    margin: [0, 0, 20, 0],
  }),
  text('¿Todavía no recibe su verificación?', {
    id: hintId,
    size: 14,
    color: 'black.600',
    textAlign: 'center',
  }),
  textButton('Enviar de nuevo', { isGuarded: true, onPress: sendAgain }),
];
