import {
  answer,
  control,
  custom,
  disabled,
  given,
  input,
  platformOS,
  result,
  type MemberKey,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import {
  confirmationAlert,
  forgetPassword,
  isLoggedIn,
  login,
  loginWithApple,
  loginWithFacebook,
  loginWithGoogle,
  logout,
  sendAlert,
  setAppValue,
  setUserCustomData,
} from '../kinds';
import { pages } from '../pageIds';
import type { Bodies } from '../processes';
import {
  back,
  closeLoader,
  hide,
  keepForMember,
  openLoader,
  readMember,
  replace,
  runScript,
  show,
  tell,
  tellBriefly,
  tryAgain,
  when,
} from '../steps';

import { emptyPhone } from './ownPhone';
import { startSession } from './sessionStart';

export const bodies: Bodies = {
  logIn: [
    login(
      { email: input('Email'), password: input('Contraseña') },
      {
        successProcess: [startSession],
        invalidCredentials: [answer('onError', 'Credenciales invalidas')],
        errorProcess: [answer('onError', 'Inténtelo nuevamente')],
      },
    ),
  ],
};

// ---------- the ways in; each expects the loader to be open

export const googleSignIn: Steps = [
  when(platformOS, '==', 'ios', [google([markThenStart('loginGoogle')])], [google([startSession])]),
];

export const appleSignIn: Steps = [
  loginWithApple({}, { onSuccess: [markThenStart('login')], onError: tellError() }),
];

export const facebookSignIn: Steps = [
  disabled(
    loginWithFacebook(
      {},
      {
        successProcess: [startSession],
        errorProcess: tellError(),
        signInCancelled: [tellBriefly('Inicio de sesión cancelado')],
      },
    ),
  ),
];

function google(onSuccess: Steps) {
  return loginWithGoogle(
    {},
    {
      successProcess: onSuccess,
      errorProcess: tellError(),
      playServicesNotAvailable: [
        tell(
          'No se puede iniciar sersión',
          'Lo sentimos Google Play Services no está habilitado en este teléfono',
        ),
      ],
      signInCancelled: [closeLoader()],
      inProgress: [closeLoader()],
    },
  );
}

/** The session start sends members with this mark to a phone check of their own. */
function markThenStart(key: MemberKey) {
  return keepForMember({ [key]: 'Apple' }, [startSession]);
}

/**
 * Providers word their failures in English, each in its own way. A closed window is none; iPhones
 * tell it by a number.
 */
function tellError(): Steps {
  const told = (subtitle: string) => [tell('Error', subtitle)];
  return [
    runScript(
      `
const { code, message = args.error } = args.error || {};
const text = [code, message].join(' ');
const reason = /cancel|closed|^1001$/i.test(code) ? 'closed'
  : /network|internet/i.test(text) ? 'offline'
  : /popup|window/i.test(text) ? 'blocked'
  : 'failed';
corvane.fn.callCallback(reason);`,
      { error: result() },
      {
        closed: [closeLoader()],
        offline: told('Revisa tu conexión a internet'),
        blocked: told('Permite que tu navegador abra la ventana para iniciar sesión'),
        failed: told('Inténtelo nuevamente'),
      },
    ),
  ];
}

export const resetPassword = (email: string): Steps => {
  const failed: Steps = [
    closeLoader(),
    sendAlert({ subtitle: 'Error al enviar el email de recuperación' }),
  ];
  return [
    forgetPassword(
      { email: control(email, 'value') },
      {
        successProcess: [
          closeLoader(),
          sendAlert({ subtitle: 'Se ha enviado un correo de recuperación' }),
          back(),
        ],
        noEmailFound: failed,
        errorProcess: failed,
      },
    ),
  ];
};

// ---------- the ways out

/** The next person at the phone finds neither cart, searches nor address of the last one. */
const leave: Steps = [
  ...emptyPhone,
  setAppValue({ key: 'direccion', value: '' }),
  replace(pages.signIn),
  closeLoader(),
];

export const logOut: Steps = [logout({}, { successProcess: leave, errorProcess: [closeLoader()] })];

export const cancelPhoneCheck = cancel('¿Estás seguro de cancelar el proceso?', 'Canecelar');
export const cancelSignUp = cancel('¿Estás seguro de cancelar tu registro?', 'Cancelar');

/** Leaves a sign-up half-way, once the shopper agrees. */
function cancel(title: string, cancelText: string): Steps {
  return [
    confirmationAlert(
      { title, acceptText: 'Si', cancelText },
      {
        onAccept: [
          // a member may have signed in in another tab: it is not her sign-up
          when(
            custom('verificoTelefono'),
            '==',
            'ok',
            [startSession],
            [logout({}, { successProcess: [startSession], errorProcess: [tryAgain] })],
          ),
        ],
      },
    ),
  ];
}

export const askToDeleteAccount: Steps = [
  confirmationAlert(
    {
      title: '¿Eliminar tu cuenta?',
      subtitle: 'Ya no podrás entrar con este correo.',
      acceptText: 'Eliminar',
      cancelText: 'Cancelar',
    },
    { onAccept: [openLoader(), deleteAccount()] },
  ),
];

/** Marks the account; the next session start closes it. */
function deleteAccount() {
  const leaveForGood = [logout({}, { successProcess: leave, errorProcess: [tryAgain] })];
  return setUserCustomData(
    { key: 'suspendido', value: true },
    {
      then: leaveForGood,
      // the answer alone may have been lost
      error: [
        readMember(
          (stored) => [when(stored('customData.suspendido'), '==', true, leaveForGood, [tryAgain])],
          [tryAgain],
        ),
      ],
      notLoggedIn: [tryAgain],
    },
  );
}

/** For the first page only: on the welcome page it would open that page again for ever. */
export const startCheck: Steps = [
  isLoggedIn(
    {},
    {
      isLoggedIn: [startSession],
      isNotLoggedIn: [replace(pages.welcome), closeLoader()],
    },
  ),
];

const { appleBlock, guestBlock, facebookBlock } = controls.signIn;

/** iPhones offer Apple's way in, and must let guests look around. */
export const showWaysIn = given(
  'func_mTGGeMmqMPPAWKkWm2tfaZ',
  when(
    platformOS,
    '==',
    'ios',
    [show(appleBlock), show(guestBlock), disabled(hide(facebookBlock))],
    [hide(appleBlock), hide(guestBlock), disabled(show(facebookBlock))],
  ),
  'Validar si es IOS',
);
