import { clubCard, wordmark } from '../../cloud/pictures/brand';
import { green, ink, softInk, white } from '../../cloud/pictures/colours';
import { drawing, emojis } from '../../cloud/pictures/drawing';
import { pins } from '../../cloud/pictures/marks';

import {
  adaptiveForeground,
  favicon,
  launcherIcon,
  notification,
  splash,
  videoPlaceholder,
} from './appIcons';
import { emptyCart, noConnection, noFavourites, nothingFound } from './emptyStates';
import { card, cardReader, cash, delivery, pickup, plainCard } from './payment';
import { freshMarket, onItsWay, saveWithTheClub, toYourDoor } from './scenes';

/** `file` is a path relative to the picture folder, and `width` is in pixels. */
type PackedPicture = [file: string, draw: () => string, width: number];

const single = (emoji: string) => drawing(96, 96, emojis([[emoji, 0, 0, 96]]));

export const packedPictures: PackedPicture[] = [
  ['eukYj543gPiMard6oRrhES.png', () => wordmark(green), 640],
  ['jTMDCm2gajBdF9EogU8trD.png', () => wordmark(white), 640],
  ['k92AqRANWMMSoDcqXhvWAa.png', emptyCart, 720],
  ['k8S4N5mUePPKx5r1VDUCib.jpg', freshMarket, 780],
  ['dU4F2soTtbCbT2CXPP5w2C.png', delivery, 384],
  ['1NJL33hZk2Y8dTDkwXoPu6.png', pickup, 384],
  ['vHTvjYcnPRZxufWNojWmNf.png', cash, 384],
  ['r3H25FFfpzEw9cHWki6WGz.png', cardReader, 384],
  ['1cnes3ue6ydvdLvNMPR6Uz.png', card(green, 'Visa', 15), 384],
  ['6BcwW6Y3KXzPF2a5TUWifY.png', card(ink, 'Mastercard', 10), 384],
  ['37cgPjHg5RU2ZoVzH42QNH.png', card(softInk, 'Amex', 15), 384],
  ['ky4PUdZGSRrSvfEHYQTNuV.png', plainCard, 384],
  ['od6qP4EMCnG8Ti47HxMLJ7.png', noFavourites, 720],
  ['3ej9uMsWg3s19mzne1XowY.png', nothingFound, 720],
  ['2wvUaG39s4uJ4cKPxPSxnp.png', clubCard, 930],
  ['fvsJDchVBFjRFA7qyiTyqh.jpg', toYourDoor, 1170],
  ['dDkbWfde4qE5jqRaST8J39.jpg', saveWithTheClub, 1170],
  ['nVSgPeEN4741CPrhXpULYi.jpg', onItsWay, 1170],
  ['9QrjBBGFpY55E2M1st4u3w.png', noConnection, 720],
  ['app/icon.png', launcherIcon, 1024],
  ['app/adaptive-foreground.png', adaptiveForeground, 1024],
  ['app/favicon.png', favicon, 96],
  ['app/notification.png', notification, 96],
  ['app/splash.png', splash, 1024],
  ['app/map-pin.png', pins.lugar, 192],
  ['app/video.png', videoPlaceholder, 640],
  ['previewer/logo.png', () => wordmark(green), 320],
  ['previewer/block.png', () => single('no-entry'), 192],
  [
    'previewer/background.png',
    () => drawing(8, 8, `<rect width="8" height="8" fill="${white}"/>`),
    8,
  ],
  ['previewer/emoji.png', () => single('grinning-face'), 192],
  ['previewer/robot.png', () => single('robot'), 192],
];
