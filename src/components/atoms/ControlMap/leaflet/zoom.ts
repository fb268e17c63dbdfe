const RADIANS = Math.PI / 180;
const TILE = 256;

/** Zoom level at which a map of this height, in pixels, shows `span` degrees of latitude. */
export const zoomOf = (latitude: number, span: number, height: number) => {
  const share = Math.sin((span / 2) * RADIANS) / Math.cos(latitude * RADIANS);
  return Math.log2((height * Math.PI) / TILE / Math.atanh(Math.min(share, 0.9999)));
};

/** Degrees of latitude that a map of this height, in pixels, shows at this zoom level. */
export const spanOf = (latitude: number, zoom: number, height: number) =>
  (2 * Math.asin(Math.cos(latitude * RADIANS) * Math.tanh((height * Math.PI) / TILE / 2 ** zoom))) /
  RADIANS;
