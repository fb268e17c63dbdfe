import type { ImageSourcePropType } from 'react-native';

/** The pictures that are bundled with the app, by the names that image controls use. */
export const imageStaticSourcesByFileName: Record<string, ImageSourcePropType | undefined> = {
  'eukYj543gPiMard6oRrhES.png': require('@/assets/images/eukYj543gPiMard6oRrhES.png'),
  'jTMDCm2gajBdF9EogU8trD.png': require('@/assets/images/jTMDCm2gajBdF9EogU8trD.png'),
  'k92AqRANWMMSoDcqXhvWAa.png': require('@/assets/images/k92AqRANWMMSoDcqXhvWAa.png'),
  'k8S4N5mUePPKx5r1VDUCib.jpg': require('@/assets/images/k8S4N5mUePPKx5r1VDUCib.jpg'),
  'dU4F2soTtbCbT2CXPP5w2C.png': require('@/assets/images/dU4F2soTtbCbT2CXPP5w2C.png'),
  '1NJL33hZk2Y8dTDkwXoPu6.png': require('@/assets/images/1NJL33hZk2Y8dTDkwXoPu6.png'),
  'vHTvjYcnPRZxufWNojWmNf.png': require('@/assets/images/vHTvjYcnPRZxufWNojWmNf.png'),
  'r3H25FFfpzEw9cHWki6WGz.png': require('@/assets/images/r3H25FFfpzEw9cHWki6WGz.png'),
  '1cnes3ue6ydvdLvNMPR6Uz.png': require('@/assets/images/1cnes3ue6ydvdLvNMPR6Uz.png'),
  '6BcwW6Y3KXzPF2a5TUWifY.png': require('@/assets/images/6BcwW6Y3KXzPF2a5TUWifY.png'),
  '37cgPjHg5RU2ZoVzH42QNH.png': require('@/assets/images/37cgPjHg5RU2ZoVzH42QNH.png'),
  'ky4PUdZGSRrSvfEHYQTNuV.png': require('@/assets/images/ky4PUdZGSRrSvfEHYQTNuV.png'),
  'od6qP4EMCnG8Ti47HxMLJ7.png': require('@/assets/images/od6qP4EMCnG8Ti47HxMLJ7.png'),
  '3ej9uMsWg3s19mzne1XowY.png': require('@/assets/images/3ej9uMsWg3s19mzne1XowY.png'),
  '2wvUaG39s4uJ4cKPxPSxnp.png': require('@/assets/images/2wvUaG39s4uJ4cKPxPSxnp.png'),
  'fvsJDchVBFjRFA7qyiTyqh.jpg': require('@/assets/images/fvsJDchVBFjRFA7qyiTyqh.jpg'),
  'dDkbWfde4qE5jqRaST8J39.jpg': require('@/assets/images/dDkbWfde4qE5jqRaST8J39.jpg'),
  'nVSgPeEN4741CPrhXpULYi.jpg': require('@/assets/images/nVSgPeEN4741CPrhXpULYi.jpg'),
  '9QrjBBGFpY55E2M1st4u3w.png': require('@/assets/images/9QrjBBGFpY55E2M1st4u3w.png'),
};
