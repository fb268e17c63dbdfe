import { addressOf, buildSettings } from '@/shell/buildSettings';

import { regexTest2, showImageViewer, takePhoto, uploadFile } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  compute,
  control,
  event,
  input,
  memberData,
  out,
  result,
  returnValue,
  runCallback,
  withId,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  askToTryAgain,
  back,
  callHide,
  callShow,
  closeLoader,
  endWithAlert,
  endWithToast,
  ifEmpty,
  modify,
  openLoader,
  push,
  saveForMember,
  set,
  toast,
  when,
} from '../steps';

export const bodies: Bodies = {
  checkClubCard: [
    ifEmpty(
      memberData('tarjeta_club_code'),
      [runCallback('onNoCode')],
      [runCallback('onCodigo', memberData('tarjeta_club_code'))],
    ),
  ],
};

// ---------- the page that reads the card

export const readAgain = set('lectura', false);
const wrongCode: Steps = [endWithToast('Código invalido'), readAgain];

/** Runs when the camera has read a bar code. Ignores further codes until this one is processed. */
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
  // goes back, because the camera would read the card again at once and repeat the error
  const notStored = [askToTryAgain, back()];
  return saveForMember(
    { tarjeta_club_code: event('data') },
    [endWithToast('Código agregado'), back()],
    notStored,
  );
}

const PHOTO = 'fM12e6ke8RZieLvP3RKbcT';
const noPhoto = [
  endWithAlert('No pudimos registrar tu tarjeta', 'Favor de intebtar nuevamente este proceso'),
  back(),
];

/**
 * Takes a photo of the card. First sets `lectura`, which makes the page ignore bar codes, because
 * the card also has one.
 */
export const photographCard: Steps = [
  set('lectura', true),
  withId(
    PHOTO,
    takePhoto(
      {},
      {
        onCancel: [readAgain],
        onTake: [withId('8Ar14FXBGWSzDKP9iMcZwu', call(processes.showLoader)), uploadPhoto()],
        onRejectedPermissions: [
          withId('iWPGh52YhcWeMAku55dTbU', toast('Permite el uso de la cámara para continuar')),
          readAgain,
        ],
      },
    ),
  ),
];

function uploadPhoto() {
  return withId(
    'fyz3JMsHqwRFZAkWaMtWge',
    uploadFile({ uri: out(PHOTO) }, { successProcess: [keepPhoto()], errorProcess: noPhoto }),
  );
}

function keepPhoto() {
  return withId(
    '9kW21BhuJ4egw94bL5f2jf',
    saveForMember({ tarjeta_club: result() }, [closeLoader(), back()], noPhoto),
  );
}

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

/** Shows the member's photo of her club card, or a drawing if she has none. */
function showPicture(picture: string, ids: PictureIds) {
  return withId(
    ids.write,
    modify(
      picture,
      'src',
      compute(
        withId(
          ids.test,
          ifEmpty(
            memberData('tarjeta_club'),
            [withId(ids.drawn, returnValue(drawnCard))],
            [withId(ids.photo, returnValue(memberData('tarjeta_club')))],
          ),
        ),
      ),
    ),
    'Tarjeta club',
  );
}

const { panel } = controls.clubCardPanel;

/**
 * Shows the club card, or opens the page to register one. If the member returns from there without
 * a card, goes back to the previous page.
 */
export const showCard = withId(
  'aq5V9qx4sSQKcUKpGmT55J',
  call(
    processes.checkClubCard,
    { Codigo: memberData('tarjeta_club_code') },
    {
      onCodigo: [showCardOnPanel(), withId('dHrbteHpFUyPsxTHQrYaE9', callShow(panel))],
      onNoCode: [
        withId('func_cmZv1foH1sFqJkjc3GyWvZ', callHide(panel)),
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

/** For the member page: shows the photo of the card enlarged, or opens the page to take one. */
export const openOwnCard = withId(
  'bfixjaVaDBRFLrogRJjPJD',
  ifEmpty(
    memberData('tarjeta_club'),
    [withId('izLdYaQPmhLGQQN5KhaEkS', push(pages.clubCard, { from_cart: false }))],
    [showImageViewer({ urls: memberData('tarjeta_club') })],
  ),
);

export const cardPicture = control(controls.confirmation.clubCard, 'src');

/**
 * For the confirmation page: shows the photo of the club card enlarged. If the page shows a drawing
 * because there is no photo, opens the page to take one.
 */
export const openCardPicture = (id: string, register = push(pages.clubCard, { from_cart: true })) =>
  withId(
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
