import { colour, given, type Steps } from '../../author';
import { light, ownOr } from '../../orders/messages';

export const kept: Steps = [
  given('func_6B2uUiNoespM26MYFwYJ9z', ownOr(light, colour('palette:secondary:400'))),
];
