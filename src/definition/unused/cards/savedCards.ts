import { give, given, item, literal, type Steps } from '../../author';
import { frame } from '../../cards/savedCards';
import { packed } from '../../pieces/packedPictures';
import { when } from '../../steps';

export const kept: Steps = [
  frame('func_htyaAuFTNi4kYxc548LPo8'),
  given(
    'func_byjrN1YVPGUy5n2EChnea2',
    when(item('brand'), '==', 'Visa', [give(literal(packed.visa))], [give(literal(packed.card))]),
  ),
];
