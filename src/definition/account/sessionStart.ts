import { call, custom, now, type Steps, type Values } from '../author';
import { isLoggedIn, logout, setAppValue, setUserCustomData } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { closeLoader, ifEmpty, keepForMember, readMember, replace, tell, when } from '../steps';

import { claimPhone } from './ownPhone';
import { ifProven, toBranchChoice } from './phoneProof';

const open = (page: string, data?: Values): Steps => [replace(page, data), closeLoader()];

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

/** Members who have not chosen a branch yet do that first. */
const home = (data?: Values): Steps => [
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

const verified = (page: string, data?: Values): Steps => [
  when(custom('verificoTelefono'), '==', 'ok', home(data), [ifProven(toBranchChoice, open(page))]),
];

/** Where members go who signed in with Apple, on an iPhone with Google, or by e-mail. */
const route = (data?: Values): Steps => [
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

/** Leads members to where they belong; it ends with the loader closed. */
export const startSession = call(processes.sessionStart);

const closeAccount = logout(
  {},
  {
    successProcess: [
      call(processes.alert, { Mensaje: 'Cuenta eliminada' }),
      replace(pages.suspended),
    ],
    errorProcess: [tell('Ups ocurrió algo inesperado', 'Intenta nuevamente')],
  },
);

const stampLogIn = setUserCustomData(
  { key: 'last_login', value: now },
  { then: [setAppValue({ key: 'last_login', value: custom('last_login') })] },
);

export const bodies: Bodies = {
  sessionStart: [
    isLoggedIn(
      {},
      {
        isNotLoggedIn: open(pages.signIn),
        isLoggedIn: [
          // in a list of its own: home opens without waiting for the write
          isLoggedIn({}, { isLoggedIn: [stampLogIn] }),
          ifEmpty(custom('suspendido'), route({ reload: true }), [
            when(custom('suspendido'), '==', true, [closeAccount], route()),
          ]),
        ],
      },
    ),
  ],
};
