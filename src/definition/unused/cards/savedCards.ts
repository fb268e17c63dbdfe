import { frame } from '../../cards/savedCards';
import { packed } from '../../components/packedPictures';
import { item, literal, returnValue, withId, type Steps } from '../../dsl';
import { when } from '../../steps';

export const kept: Steps = [
  frame('func_htyaAuFTNi4kYxc548LPo8'),
  withId(
    'func_byjrN1YVPGUy5n2EChnea2',
    when(
      item('brand'),
      '==',
      'Visa',
      [returnValue(literal(packed.visa))],
      [returnValue(literal(packed.card))],
    ),
  ),
];
