import { ref } from 'firebase/database';

import type { CallableArgs } from '@/processor/types';
import { appStateSelectProjectId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { getDbPathFromArrayOfValues } from '@/shell/values';

import { GeoFire } from './GeoFire';

type Args = Pick<CallableArgs, 'processor' | 'store'>;

/** A path below the project's node, which all apps of the project share. */
export const pathInProject = ({ store }: Args, ...segments: unknown[]) =>
  getDbPathFromArrayOfValues(['projects', appStateSelectProjectId(store.getState()), ...segments]);

/**
 * Positions can be stored in named groups. Returns the path segments of a group or, without a name,
 * of the positions that are in no group.
 */
export const segmentsOfGroup = (groupName: unknown) =>
  groupName ? ['geoFireGroups', textOf(groupName)] : ['geoFire'];

export const nodeAt = ({ processor }: Args, path: string) =>
  ref(processor.root.firebase.database(), path);

export const openGeoIndex = (args: CallableArgs) =>
  new GeoFire(nodeAt(args, pathInProject(args, ...segmentsOfGroup(args.entryVars.groupName))));
