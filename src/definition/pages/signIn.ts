import { ifExpiredSession } from '../account/localDataOwner';
import { appleSignIn, facebookSignIn, googleSignIn, showSignInOptions } from '../account/logIn';
import { storeUpdateCheck } from '../account/update';
import {
  button,
  icon,
  iconButton,
  pageStyle,
  pageTitle,
  picture,
  pressedByEnter,
  row,
  scroll,
  text,
  textButton,
  view,
} from '../components/elements';
import { emailField, hidePassword, passwordField } from '../components/form';
import { goBackOr } from '../components/goBackOr';
import { styleOf } from '../components/look';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { appValue, call, control, on, result, withId, type Steps } from '../dsl';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { processes } from '../processes';
import { endWithAlert, ifEmpty, modify, openLoader, push, replace } from '../steps';

const { appleBlock, email, facebookBlock, guestBlock, password, slider } = controls.signIn;

const toSlide = (id: string, index: string) => withId(id, modify(slider, 'currentIndex', index));

const slide = (src: ControlSource, ...over: ControlSource[]) =>
  view({ width: '100%', height: '100%', padding: [0, 0, 32, 0] }, src, ...over);
const slidePicture = (
  name: keyof typeof packed,
  press: Pick<Parameters<typeof picture>[1] & object, 'label' | 'events'> = {},
) => picture(packed[name], { width: '100%', height: '100%', radius: [0, 0, 32, 32], ...press });

/**
 * A button that moves to the slide `index`. Icon and text react to presses separately, so each has
 * its own step, with the id `byIcon` or `byText`.
 */
const entry = (name: string, label: string, index: string, byIcon: string, byText: string) =>
  row(
    { height: 44, radius: 22, padding: [0, 0, 0, 4], margin: [0, 4], background: 'white' },
    icon(name, {
      width: 44,
      height: 44,
      color: 'primary.500',
      label,
      events: [on('onPress', toSlide(byIcon, index))],
    }),
    text(label, {
      bold: true,
      padding: [12, 16, 12, 0],
      events: [on('onPress', toSlide(byText, index))],
    }),
  );

const slides: ControlSource = {
  id: slider,
  tag: 'Swiper',
  currentIndex: 0,
  showPoints: true,
  style: styleOf({ absolute: { top: 0, right: 0, bottom: 0, left: 0 } }),
  controls: [
    slide(slidePicture('freshMarket')),
    slide(
      slidePicture('toYourDoor'),
      row(
        { absolute: { left: 0, right: 0, bottom: 48 }, justify: 'center' },
        entry(
          'card_giftcard',
          'Club',
          '2',
          'func_41rNrcFfaTrafJnBtn5JvG',
          'func_sKufpJ8n3EWjgo5ockUA8B',
        ),
        entry(
          'local_shipping',
          'Pedidos',
          '3',
          'func_ak9QDB11UCg4xopzKUUqLf',
          'func_eK46LvqadWAAbf9jiMCR4Q',
        ),
      ),
    ),
    slide(slidePicture('saveWithClub')),
    slide(
      slidePicture('onItsWay', {
        label: 'Club',
        events: [on('onPress', toSlide('func_uqwsSzuG6hFqa1mKG8HhZj', '2'))],
      }),
    ),
  ],
};

const logIn: Steps = [
  openLoader(),
  call(
    processes.logIn,
    { Email: control(email, 'value'), Contraseña: control(password, 'value') },
    { onError: [endWithAlert(result())] },
  ),
];

/** A less prominent button for another way to sign in. */
const provider = (
  id: string | undefined,
  mark: ControlSource | undefined,
  label: string,
  steps: Steps,
  isHidden = false,
) =>
  row(
    {
      ...(id && { id }),
      isHidden,
      height: 52,
      radius: 26,
      margin: [12, 0, 0, 0],
      justify: 'center',
      background: 'black.50',
      events: [on('onPress', ...steps)],
    },
    mark,
    text(label, { bold: true }),
  );
const brand = (name: string) =>
  icon(name, { family: 'FontAwesome', size: 20, margin: [0, 10, 0, 0] });

/**
 * Opens the home page for guests. Runs `otherwise` if they have not chosen a branch yet, or if the
 * data on this phone belongs to a member whose session has expired.
 */
const toShop = (otherwise: Steps) =>
  ifExpiredSession(otherwise, [
    ifEmpty(appValue('sucursal'), otherwise, [replace(pages.home, { reload: true })]),
  ]);
const backToShop = toShop([replace(pages.welcome)]);
const goOnAsGuest = toShop([push(pages.location)]);

const otherWaysIn = [
  provider(undefined, brand('google'), 'Continuar con Google', [openLoader(), ...googleSignIn]),
  provider(appleBlock, brand('apple'), 'Continuar con Apple', [openLoader(), ...appleSignIn], true),
  provider(facebookBlock, brand('facebook'), 'Continuar con Facebook', facebookSignIn, true),
  provider(guestBlock, undefined, 'Continuar como invitado', [goOnAsGuest], true),
];

export const page: PageSource = {
  id: pages.signIn,
  tag: 'page',
  avoidKeboard: true,
  style: pageStyle(),
  events: [
    on('onLoad', showSignInOptions),
    // clears the fields, so that the next person does not find the last password
    on(
      'onFirstLoad',
      modify(email, 'value', ''),
      modify(password, 'value', ''),
      ...hidePassword(password),
      ...storeUpdateCheck,
    ),
  ],
  controls: [
    // with a keyboard open, first the picture shrinks, then the other ways to sign in, so that the
    // button stays visible
    view(
      { absolute: { top: 0, right: 0, bottom: 64, left: 0 } },
      view({ height: 252, padding: [64, 0, 0, 0], shrink: 1000 }, slides),
      scroll(
        { heightAuto: true, shrink: 1 },
        view(
          { padding: [8, 24, 0, 24] },
          pageTitle('Hola de nuevo', { margin: [0, 0, 20, 0] }),
          emailField({
            id: email,
            onIcon: [withId('func_ucwMFYtJiSaXbt9z5CwKne', modify(email, 'focus', true))],
            autoComplete: 'username',
            next: password,
          }),
          passwordField({
            id: password,
            eye: 'func_625EJs9HU6EMAUrjvQLYV7',
            autoComplete: 'current-password',
            submit: controls.signIn.logIn,
          }),
          row(
            { justify: 'end' },
            textButton('¿Olvidaste tu contraseña?', { onPress: [push(pages.passwordReset)] }),
          ),
        ),
      ),
      button('Iniciar sesión', {
        ...pressedByEnter(controls.signIn.logIn, logIn),
        margin: [8, 24, 0, 24],
      }),
      scroll({ heightAuto: true, shrink: 3 }, view({ padding: [0, 24] }, ...otherWaysIn)),
    ),
    iconButton('arrow_back', {
      absolute: { top: 8, left: 8 },
      radius: 24,
      background: 'white',
      events: [on('onPress', ...goBackOr(pages.signIn, [backToShop]))],
    }),
    row(
      { absolute: { right: 0, bottom: 16, left: 0 }, justify: 'center' },
      view(
        { shrink: 1, margin: [0, 6, 0, 0] },
        text('¿Aún no tienes cuenta?', { color: 'black.600', numberOfLines: 1 }),
      ),
      textButton('Crear cuenta', { onPress: [push(pages.signUp)] }),
    ),
  ],
};
