import { addressOf, buildSettings } from '@/shell/buildSettings';

import {
  answer,
  call,
  control,
  custom,
  event,
  give,
  given,
  input,
  out,
  result,
  run,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import {
  regexTest2,
  setPageValue,
  setUserCustomData,
  showImageViewer,
  takePhoto,
  uploadFile,
} from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { back, ifEmpty, push, replaceTop, toast, when } from '../steps';

export const bodies: Bodies = {
  checkClubCard: [
    ifEmpty(
      custom('tarjeta_club_code'),
      [answer('onNoCode')],
      [answer('onCodigo', custom('tarjeta_club_code'))],
    ),
  ],
};

// ---------- the page that reads the card

const readAgain = setPageValue({ key: 'lectura', value: false });
const wrongCode: Steps = [call(processes.alert, { Mensaje: 'Código invalido' }), readAgain];
const notStored: Steps = [call(processes.alert, { Title: 'Inténtelo nuevamente' }), readAgain];

const storeCode = setUserCustomData(
  { key: 'tarjeta_club_code', value: event('data') },
  {
    then: [
      call(processes.alert, { Mensaje: 'Código agregado' }),
      when(input('from_cart'), '==', true, [replaceTop(pages.checkout)], [back()]),
    ],
    error: notStored,
    notLoggedIn: notStored,
  },
);

/** What the camera does with a bar code; it takes one at a time. */
export const readClubCard: Steps = [
  when(input('lectura'), '==', false, [
    call(processes.showLoader),
    setPageValue({ key: 'lectura', value: true }),
    ifEmpty(event('data'), wrongCode, [
      regexTest2(
        { regex: '^[0-9]{13}$', stringToEvalue: event('data') },
        { isTrue: [storeCode], isFalse: wrongCode, onError: wrongCode },
      ),
    ]),
  ]),
];

const PHOTO = 'fM12e6ke8RZieLvP3RKbcT';
const noPhoto: Steps = [
  call(processes.alert, {
    Title: 'No pudimos registrar tu tarjeta',
    Mensaje: 'Favor de intebtar nuevamente este proceso',
  }),
];

const storePhoto = setUserCustomData(
  { key: 'tarjeta_club', value: result() },
  {
    then: [
      call(processes.hideLoader),
      when(input('from_cart'), '==', true, [replaceTop(pages.confirmation)], [back()]),
    ],
    error: noPhoto,
    notLoggedIn: noPhoto,
  },
);

const photographCard = given(
  PHOTO,
  takePhoto(
    {},
    {
      onTake: [
        given('8Ar14FXBGWSzDKP9iMcZwu', call(processes.showLoader)),
        given(
          'fyz3JMsHqwRFZAkWaMtWge',
          uploadFile(
            { uri: out(PHOTO) },
            {
              successProcess: [given('9kW21BhuJ4egw94bL5f2jf', storePhoto)],
              errorProcess: noPhoto,
            },
          ),
        ),
      ],
      onRejectedPermissions: [
        given('iWPGh52YhcWeMAku55dTbU', toast('Permite el uso de la cámara para continuar')),
      ],
    },
  ),
);

// ---------- the card on other pages

const { panel } = controls.clubCardPanel;
const showPanel = (isHidden: boolean) =>
  call(processes.showControl, { Control: control(panel), isHidden });

/** Whoever has no card yet registers one, and comes back past this page. */
const showCard = given(
  'aq5V9qx4sSQKcUKpGmT55J',
  call(
    processes.checkClubCard,
    { Codigo: custom('tarjeta_club_code') },
    {
      onCodigo: [
        run('func_bmac2wLNHnXtLdXWmbmQER'),
        given('dHrbteHpFUyPsxTHQrYaE9', showPanel(false)),
      ],
      onNoCode: [
        given('func_cmZv1foH1sFqJkjc3GyWvZ', showPanel(true)),
        when(
          input('registro abierto'),
          '==',
          true,
          [back()],
          [
            setPageValue({ key: 'registro abierto', value: true }),
            push(pages.clubCard, { from_cart: false }),
          ],
        ),
      ],
    },
  ),
);

const cardPicture = control(controls.confirmation.clubCard, 'src');
const placeholder = addressOf(buildSettings.pictures.clubCard);

/** The order's card picture: large when there is a photo, else the way to take one. */
const openCardPicture = (id: string, register = replaceTop(pages.clubCard, { from_cart: true })) =>
  given(
    id,
    when(placeholder, '==', cardPicture, [register], [showImageViewer({ urls: cardPicture })]),
  );

export const handlers: Steps = [
  photographCard,
  showCard,
  ...[
    'func_1qsky2Heak63k5drtMCAxd',
    'func_e9upqb6cGucPraFHr7Rzvd',
    'func_jLX43qqfaMunu5Cd1AFYzN',
    'func_koRfredHFN7gd5e1HRSMVp',
  ].map((id) => openCardPicture(id)),
  openCardPicture(
    '32bzmmhT5uBJerEUxNUwKJ',
    given('ksZwUJR3NUr21Kmei7qBbG', replaceTop(pages.clubCard, { from_cart: true })),
  ),
  given(
    'func_iFCt5UKbM7CXz5uvYcnaQQ',
    when(cardPicture, '==', placeholder, [give()], [give(cardPicture)]),
  ),
  given(
    'bfixjaVaDBRFLrogRJjPJD',
    ifEmpty(
      custom('tarjeta_club'),
      [given('izLdYaQPmhLGQQN5KhaEkS', push(pages.clubCard, { from_cart: false }))],
      [showImageViewer({ urls: custom('tarjeta_club') })],
    ),
  ),
];
