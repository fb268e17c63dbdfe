import { colour, withId, type Steps } from '../../dsl';
import { light, ownOr } from '../../orders/messages';

export const kept: Steps = [
  withId('func_6B2uUiNoespM26MYFwYJ9z', ownOr(light, colour('palette:secondary:400'))),
];
