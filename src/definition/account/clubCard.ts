import { addressOf, buildSettings } from '@/shell/buildSettings';

import {
  answer,
  call,
  compute,
  control,
  custom,
  event,
  give,
  given,
  input,
  out,
  result,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import { regexTest2, showImageViewer, takePhoto, uploadFile } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  back,
  callHide,
  callShow,
  closeLoader,
  ifEmpty,
  keepForMember,
  modify,
  openLoader,
  push,
  set,
  tell,
  tellBriefly,
  toast,
  tryAgain,
  when,
} from '../steps';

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

export const readAgain = set('lectura', false);
const wrongCode: Steps = [tellBriefly('Código invalido'), readAgain];

/** What the camera does with a bar code; it takes one at a time. */
export const readClubCard: Steps = [
  when(input('lectura'), '==', false, [
    openLoader(),
    set('lectura', true),
    ifEmpty(event('data'), wrongCode, [
      regexTest2(
        { regex: '^[0-9]{13}$', stringToEvalue: event('data') },
        { isTrue: [storeCode()], isFalse: wrongCode, onError: wrongCode },
      ),
    ]),
  ]),
];

function storeCode() {
  // the camera reads on behind the notice: a card that cannot be kept would never end
  const notStored = [tryAgain, back()];
  return keepForMember(
    { tarjeta_club_code: event('data') },
    [tellBriefly('Código agregado'), back()],
    notStored,
  );
}

const PHOTO = 'fM12e6ke8RZieLvP3RKbcT';
const noPhoto = [
  tell('No pudimos registrar tu tarjeta', 'Favor de intebtar nuevamente este proceso'),
  back(),
];

/** The bar code is in view of the photo too: the page leaves it unread. */
export const photographCard: Steps = [
  set('lectura', true),
  given(
    PHOTO,
    takePhoto(
      {},
      {
        onCancel: [readAgain],
        onTake: [
          given('8Ar14FXBGWSzDKP9iMcZwu', call(processes.showLoader)),
          given(
            'fyz3JMsHqwRFZAkWaMtWge',
            uploadFile(
              { uri: out(PHOTO) },
              {
                successProcess: [
                  given(
                    '9kW21BhuJ4egw94bL5f2jf',
                    keepForMember({ tarjeta_club: result() }, [closeLoader(), back()], noPhoto),
                  ),
                ],
                errorProcess: noPhoto,
              },
            ),
          ),
        ],
        onRejectedPermissions: [
          given('iWPGh52YhcWeMAku55dTbU', toast('Permite el uso de la cámara para continuar')),
          readAgain,
        ],
      },
    ),
  ),
];

// ---------- the card on other pages

export const drawnCard = addressOf(buildSettings.pictures.clubCard);

interface PictureIds {
  write: string;
  test: string;
  photo: string;
  drawn: string;
}

export const showCardOnMemberPage = showPicture(controls.member.clubCard, {
  write: 'func_jNZF37QAtx6M6H23dHqeHG',
  test: 'func_fqZCAn5Hymx5b4vGGbgNhg',
  photo: 'func_dhfPhGNKMiB3cFJByXfAqP',
  drawn: 'func_7ttmz4fMWm3aAKKtPo5hta',
});

/** The member's photo of the card, else a drawn one. */
function showPicture(picture: string, ids: PictureIds) {
  return given(
    ids.write,
    modify(
      picture,
      'src',
      compute(
        given(
          ids.test,
          ifEmpty(
            custom('tarjeta_club'),
            [given(ids.drawn, give(drawnCard))],
            [given(ids.photo, give(custom('tarjeta_club')))],
          ),
        ),
      ),
    ),
    'Tarjeta club',
  );
}

const { panel } = controls.clubCardPanel;

/** Whoever has no card yet registers one, and comes back past this page. */
export const showCard = given(
  'aq5V9qx4sSQKcUKpGmT55J',
  call(
    processes.checkClubCard,
    { Codigo: custom('tarjeta_club_code') },
    {
      onCodigo: [showCardOnPanel(), given('dHrbteHpFUyPsxTHQrYaE9', callShow(panel))],
      onNoCode: [
        given('func_cmZv1foH1sFqJkjc3GyWvZ', callHide(panel)),
        when(
          input('registro abierto'),
          '==',
          true,
          [back()],
          [set('registro abierto', true), push(pages.clubCard, { from_cart: false })],
        ),
      ],
    },
  ),
);

function showCardOnPanel() {
  return showPicture(controls.clubCardPanel.card, {
    write: 'func_bmac2wLNHnXtLdXWmbmQER',
    test: 'func_9H6DoazJ3LadogaRXKRmTB',
    photo: 'func_2rbFkoM9WPwebHNN19G2LT',
    drawn: 'func_ogoPuw82PWczw7iksRX1QY',
  });
}

/** On the member page: the photo in large, or the way to take one. */
export const openOwnCard = given(
  'bfixjaVaDBRFLrogRJjPJD',
  ifEmpty(
    custom('tarjeta_club'),
    [given('izLdYaQPmhLGQQN5KhaEkS', push(pages.clubCard, { from_cart: false }))],
    [showImageViewer({ urls: custom('tarjeta_club') })],
  ),
);

export const cardPicture = control(controls.confirmation.clubCard, 'src');

/** The same for the picture of the confirmation page. */
export const openCardPicture = (id: string, register = push(pages.clubCard, { from_cart: true })) =>
  given(
    id,
    when(drawnCard, '==', cardPicture, [register], [showImageViewer({ urls: cardPicture })]),
  );

export const openCardOfOrder = openCardPicture('func_1qsky2Heak63k5drtMCAxd');

export const handlers: Steps = [showCardOnConfirmation()];

function showCardOnConfirmation() {
  return showPicture(controls.confirmation.clubCard, {
    write: 'func_jfAHVK95EyFGLEgo4zRsge',
    test: 'func_n2vGUKtgeizhPRFeHNEW9D',
    photo: 'func_a6NjzK9h4o68796TJ7j4Wy',
    drawn: 'func_mwbFdN6St7Kry4a9cn57TZ',
  });
}
