export enum CODE_TYPES {
  QR = 1,
  BAR = 2,
}
