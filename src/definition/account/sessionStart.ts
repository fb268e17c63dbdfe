import { isLoggedIn, logout, setAppValue, setUserCustomData } from '../builtInFunctions';
import { call, memberData, now, type Steps, type Values } from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  closeLoader,
  endWithAlert,
  endWithToast,
  ifEmpty,
  readMember,
  replace,
  saveForMember,
  when,
} from '../steps';

import { claimLocalData } from './localDataOwner';
import { ifPhoneVerified, toBranchChoice } from './phoneProof';

/** Opens the member's next page, such as home or the phone check, and closes the loader. */
export const startSession = call(processes.sessionStart);

/** Sets cash as the payment method if the member has none: otherwise her first order would fail. */
export const payInCashAtFirst = ifEmpty(memberData('pago default'), [
  // reads the stored value first, because the member may have chosen a card on another phone
  readMember(
    (stored) => [
      ifEmpty(stored('customData.pago default'), [
        saveForMember({ brand: 'efectivo', 'pago default': 'efectivo' }, [], []),
      ]),
    ],
    [], // if reading fails, the next start of the app tries again
  ),
]);

export const bodies: Bodies = {
  sessionStart: [
    isLoggedIn(
      {},
      {
        isNotLoggedIn: open(pages.signIn),
        isLoggedIn: [
          // Saves the time without delaying the next page: the next step would wait for this write,
          // but does not wait for the callbacks of `isLoggedIn`.
          isLoggedIn({}, { isLoggedIn: [stampLogIn()] }),
          ifEmpty(memberData('suspendido'), route({ reload: true }), [
            when(memberData('suspendido'), '==', true, [closeAccount()], route({ reload: true })),
          ]),
        ],
      },
    ),
  ],
};

function open(page: string, data?: Values): Steps {
  return [replace(page, data), closeLoader()];
}

function stampLogIn() {
  return setUserCustomData(
    { key: 'last_login', value: now },
    { then: [setAppValue({ key: 'last_login', value: memberData('last_login') })] },
  );
}

function closeAccount() {
  return logout(
    {},
    {
      successProcess: [endWithToast('Cuenta eliminada'), replace(pages.suspended)],
      errorProcess: [endWithAlert('Ups ocurrió algo inesperado', 'Intenta nuevamente')],
    },
  );
}

/**
 * Opens home, or the page to verify the phone. There are two such pages: `secondPhone` is for
 * members who signed in with Google on an iPhone.
 */
function route(data?: Values): Steps {
  return [
    when(memberData('login'), '==', 'Apple', homeIfVerified(pages.phone, data), [
      when(
        memberData('loginGoogle'),
        '==',
        'Apple',
        homeIfVerified(pages.secondPhone, data),
        homeIfVerified(pages.phone, data),
      ),
    ]),
  ];
}

/** Opens home if the phone is verified, or else `page`, on which the member verifies it. */
function homeIfVerified(page: string, data?: Values): Steps {
  return [
    when(memberData('verificoTelefono'), '==', 'ok', home(data), [
      ifPhoneVerified(toBranchChoice, open(page)),
    ]),
  ];
}

/** Opens home, or the page to choose a branch if the member has none yet. */
function home(data?: Values): Steps {
  return [
    // claims the cart only after the phone check: a shopper who cancels the check continues as a
    // guest and keeps the cart
    claimLocalData,
    ifEmpty(memberData('sucursal'), open(pages.location), [
      when(
        memberData('sucursal'),
        '!=',
        'not',
        [
          setAppValue({ key: 'sucursal', value: memberData('sucursal') }),
          setAppValue({ key: 'sucursal nombre', value: memberData('sucursal nombre') }),
          payInCashAtFirst,
          ...open(pages.home, data),
        ],
        open(pages.location),
      ),
    ]),
  ];
}
