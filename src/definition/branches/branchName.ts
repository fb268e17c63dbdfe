import { controls } from '../controlIds';
import { memberData, type Value } from '../dsl';
import { ifEmpty, modify, readMember, saveForMember, when } from '../steps';

import type { Branch } from './branchRecord';

type Chosen = (member: keyof Branch) => Value;
const name = memberData('sucursal nombre');

/**
 * Corrects the member's branch name. Earlier releases only saved the code of a new branch, so the
 * old name could send members to the wrong store to collect an order.
 */
export const correctBranchName = (branch: Chosen) =>
  when(memberData('sucursal'), '==', branch('division'), [
    ifEmpty(branch('sucursal'), undefined, [
      when(name, '!=', branch('sucursal'), [saveNameIfStillChosen(branch)]),
    ]),
  ]);

/** Reads the stored branch first, because the member may have changed it on another phone. */
function saveNameIfStillChosen(branch: Chosen) {
  return readMember(
    (stored) => [
      when(stored('customData.sucursal'), '==', branch('division'), [
        saveForMember(
          { 'sucursal nombre': branch('sucursal') },
          [modify(controls.home.branchName, 'text', name)],
          [], // ignores errors: the next visit tries again
        ),
      ]),
    ],
    [],
  );
}
