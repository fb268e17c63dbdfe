import { call, custom, now, type Steps, type Values } from '../author';
import { isLoggedIn, logout, setAppValue, setUserCustomData } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  closeLoader,
  ifEmpty,
  keepForMember,
  readMember,
  replace,
  tell,
  tellBriefly,
  when,
} from '../steps';

import { claimPhone } from './ownPhone';
import { ifProven, toBranchChoice } from './phoneProof';

/** Leads members to where they belong; it ends with the loader closed. */
export const startSession = call(processes.sessionStart);

/** Without a way to pay the first order would be refused. */
export const payInCashAtFirst = ifEmpty(custom('pago default'), [
  // her other phone may have chosen a card since; without an answer the next start asks again
  readMember(
    (stored) => [
      ifEmpty(stored('customData.pago default'), [
        keepForMember({ brand: 'efectivo', 'pago default': 'efectivo' }, [], []),
      ]),
    ],
    [],
  ),
]);

export const bodies: Bodies = {
  sessionStart: [
    isLoggedIn(
      {},
      {
        isNotLoggedIn: open(pages.signIn),
        isLoggedIn: [
          // in a list of its own: home opens without waiting for the write
          isLoggedIn({}, { isLoggedIn: [stampLogIn()] }),
          ifEmpty(custom('suspendido'), route({ reload: true }), [
            when(custom('suspendido'), '==', true, [closeAccount()], route({ reload: true })),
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
    { then: [setAppValue({ key: 'last_login', value: custom('last_login') })] },
  );
}

function closeAccount() {
  return logout(
    {},
    {
      successProcess: [tellBriefly('Cuenta eliminada'), replace(pages.suspended)],
      errorProcess: [tell('Ups ocurrió algo inesperado', 'Intenta nuevamente')],
    },
  );
}

/** Where members go who signed in with Apple, on an iPhone with Google, or by e-mail. */
function route(data?: Values): Steps {
  return [
    when(custom('login'), '==', 'Apple', verified(pages.phone, data), [
      when(
        custom('loginGoogle'),
        '==',
        'Apple',
        verified(pages.secondPhone, data),
        verified(pages.phone, data),
      ),
    ]),
  ];
}

function verified(page: string, data?: Values): Steps {
  return [
    when(custom('verificoTelefono'), '==', 'ok', home(data), [
      ifProven(toBranchChoice, open(page)),
    ]),
  ];
}

/** Members who have not chosen a branch yet do that first. */
function home(data?: Values): Steps {
  return [
    claimPhone, // whoever leaves at the phone check goes on as the guest that she was
    ifEmpty(custom('sucursal'), open(pages.location), [
      when(
        custom('sucursal'),
        '!=',
        'not',
        [
          setAppValue({ key: 'sucursal', value: custom('sucursal') }),
          setAppValue({ key: 'sucursal nombre', value: custom('sucursal nombre') }),
          payInCashAtFirst,
          ...open(pages.home, data),
        ],
        open(pages.location),
      ),
    ]),
  ];
}
