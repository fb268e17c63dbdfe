import { custom, type Value } from '../author';
import { controls } from '../controlIds';
import { ifEmpty, keepForMember, modify, readMember, when } from '../steps';

import type { Branch } from './branchRecord';

type Chosen = (member: keyof Branch) => Value;
const name = custom('sucursal nombre');

/**
 * Earlier releases kept of a branch that was chosen in the list its code alone. The name that stayed
 * with the member would send whoever collects an order to another store.
 */
export const correctBranchName = (branch: Chosen) =>
  when(custom('sucursal'), '==', branch('division'), [
    ifEmpty(branch('sucursal'), undefined, [
      when(name, '!=', branch('sucursal'), [unlessLeft(branch)]),
    ]),
  ]);

/** Her other phone may have chosen another branch since. */
function unlessLeft(branch: Chosen) {
  return readMember(
    (stored) => [
      when(stored('customData.sucursal'), '==', branch('division'), [
        keepForMember(
          { 'sucursal nombre': branch('sucursal') },
          [modify(controls.home.branchName, 'text', name)],
          [], // the next visit tries again
        ),
      ]),
    ],
    [],
  );
}
