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
} from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  control,
  disabled,
  input,
  memberData,
  platformOS,
  result,
  runCallback,
  withId,
  type MemberKey,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import type { Bodies } from '../processes';
import {
  askToTryAgain,
  back,
  closeLoader,
  endWithAlert,
  endWithToast,
  hide,
  openLoader,
  readMember,
  replace,
  runScript,
  saveForMember,
  show,
  when,
} from '../steps';

import { clearLocalData } from './localDataOwner';
import { startSession } from './sessionStart';

export const bodies: Bodies = {
  logIn: [
    login(
      { email: input('Email'), password: input('Contraseña') },
      {
        successProcess: [startSession],
        invalidCredentials: [runCallback('onError', 'Credenciales invalidas')],
        errorProcess: [runCallback('onError', 'Inténtelo nuevamente')],
      },
    ),
  ],
};

// ---------- ways to sign in; the caller has to open the loader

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
        signInCancelled: [endWithToast('Inicio de sesión cancelado')],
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
        endWithAlert(
          'No se puede iniciar sersión',
          'Lo sentimos Google Play Services no está habilitado en este teléfono',
        ),
      ],
      signInCancelled: [closeLoader()],
      inProgress: [closeLoader()],
    },
  );
}

/**
 * Stores how the member signed in, because the page that verifies her phone depends on it. The
 * value is "Apple" for Google, too: only the key differs.
 */
function markThenStart(key: MemberKey) {
  return saveForMember({ [key]: 'Apple' }, [startSession]);
}

/**
 * Shows a Spanish message for a provider's English error. Shows none if the shopper closed the
 * window, which iPhones report as code 1001.
 */
function tellError(): Steps {
  const told = (subtitle: string) => [endWithAlert('Error', subtitle)];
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

// ---------- signing out and deleting the account

/** Deletes cart, searches and address, so that the next person on this phone does not see them. */
const leave: Steps = [
  ...clearLocalData,
  setAppValue({ key: 'direccion', value: '' }),
  replace(pages.signIn),
  closeLoader(),
];

export const logOut: Steps = [logout({}, { successProcess: leave, errorProcess: [closeLoader()] })];

export const cancelPhoneCheck = cancel('¿Estás seguro de cancelar el proceso?', 'Canecelar');
export const cancelSignUp = cancel('¿Estás seguro de cancelar tu registro?', 'Cancelar');

/** Asks for confirmation, then cancels the sign-up by signing out. */
function cancel(title: string, cancelText: string): Steps {
  return [
    confirmationAlert(
      { title, acceptText: 'Si', cancelText },
      {
        onAccept: [
          // keeps a verified member signed in, because she has no sign-up to cancel; this happens
          // if she has signed in from another tab
          when(
            memberData('verificoTelefono'),
            '==',
            'ok',
            [startSession],
            [logout({}, { successProcess: [startSession], errorProcess: [askToTryAgain] })],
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

/** Only marks the account as deleted. The session start signs out members with this mark. */
function deleteAccount() {
  const leaveForGood = [logout({}, { successProcess: leave, errorProcess: [askToTryAgain] })];
  return setUserCustomData(
    { key: 'suspendido', value: true },
    {
      then: leaveForGood,
      // checks whether the account is marked in spite of the error, because only the response to
      // the write may have been lost
      error: [
        readMember(
          (stored) => [
            when(stored('customData.suspendido'), '==', true, leaveForGood, [askToTryAgain]),
          ],
          [askToTryAgain],
        ),
      ],
      notLoggedIn: [askToTryAgain],
    },
  );
}

/** Opens the welcome page for guests. For members, opens the page that `startSession` chooses. */
export const openFirstPage: Steps = [
  isLoggedIn(
    {},
    {
      isLoggedIn: [startSession],
      isNotLoggedIn: [replace(pages.welcome), closeLoader()],
    },
  ),
];

const { appleBlock, guestBlock, facebookBlock } = controls.signIn;

/** Shows the buttons for Apple and for guests only on iPhones, where Apple requires them. */
export const showSignInOptions = withId(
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
