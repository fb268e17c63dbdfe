const RADIANS = Math.PI / 180;
const TILE = 256;

/** The zoom at which a map of this height, in pixels, spans so many degrees of latitude. */
export const zoomOf = (latitude: number, span: number, height: number) => {
  const share = Math.sin((span / 2) * RADIANS) / Math.cos(latitude * RADIANS);
  return Math.log2((height * Math.PI) / TILE / Math.atanh(Math.min(share, 0.9999)));
};

/** The degrees of latitude that a map of this height, in pixels, spans at this zoom. */
export const spanOf = (latitude: number, zoom: number, height: number) =>
  (2 * Math.asin(Math.cos(latitude * RADIANS) * Math.tanh((height * Math.PI) / TILE / 2 ** zoom))) /
  RADIANS;
