import type { PictureSource } from '../controlRecords';

const file = (fileName: string): PictureSource => ({ fileName });

/** Pictures that are bundled with the app. */
export const packed = {
  logo: file('eukYj543gPiMard6oRrhES.png'),
  whiteLogo: file('jTMDCm2gajBdF9EogU8trD.png'),
  emptyCart: file('k92AqRANWMMSoDcqXhvWAa.png'),
  freshMarket: file('k8S4N5mUePPKx5r1VDUCib.jpg'),
  delivery: file('dU4F2soTtbCbT2CXPP5w2C.png'),
  pickup: file('1NJL33hZk2Y8dTDkwXoPu6.png'),
  cash: file('vHTvjYcnPRZxufWNojWmNf.png'),
  terminal: file('r3H25FFfpzEw9cHWki6WGz.png'),
  visa: file('1cnes3ue6ydvdLvNMPR6Uz.png'),
  mastercard: file('6BcwW6Y3KXzPF2a5TUWifY.png'),
  americanExpress: file('37cgPjHg5RU2ZoVzH42QNH.png'),
  card: file('ky4PUdZGSRrSvfEHYQTNuV.png'),
  noFavourites: file('od6qP4EMCnG8Ti47HxMLJ7.png'),
  nothingFound: file('3ej9uMsWg3s19mzne1XowY.png'),
  clubCard: file('2wvUaG39s4uJ4cKPxPSxnp.png'),
  toYourDoor: file('fvsJDchVBFjRFA7qyiTyqh.jpg'),
  saveWithClub: file('dDkbWfde4qE5jqRaST8J39.jpg'),
  onItsWay: file('nVSgPeEN4741CPrhXpULYi.jpg'),
  noConnection: file('9QrjBBGFpY55E2M1st4u3w.png'),
};
