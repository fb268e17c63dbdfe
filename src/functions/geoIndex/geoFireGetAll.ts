import { readOnce } from '@/processor/database/readOnce';
import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsRecord, valueIsString } from '@/shell/values';

import { nodeAt, pathInProject, segmentsOfGroup } from './indexNode';
import { isLocation } from './isLocation';

/** Returns the positions below a database node, by key. Skips invalid ones. */
function entriesOf(group: unknown) {
  const items: Record<string, unknown> = {};
  for (const [key, entry] of Object.entries(group ?? {})) {
    const location = getValueByPathFromUnknown(entry, ['l']);
    if (!isLocation(location)) continue;
    const data = getValueByPathFromUnknown(entry, ['data']);
    items[key] = { data, latitude: location[0], longitude: location[1] };
  }
  return items;
}

const read = async (args: CallableArgs, ...segments: string[]): Promise<unknown> =>
  (await readOnce(nodeAt(args, pathInProject(args, ...segments)))).val();

async function readAllGroups(args: CallableArgs) {
  const groups = Object.entries((await read(args, 'geoFireGroups')) ?? {});
  return {
    ...Object.fromEntries(
      groups
        .filter(([, group]) => valueIsRecord(group))
        .map(([name, group]) => [name, entriesOf(group)]),
    ),
    withoutGroup: entriesOf(await read(args, 'geoFire')),
  };
}

/**
 * Reports stored positions. `groupName` is the name of a group, "withoutgroup" for the positions
 * that are in no group, or "allgroupnames" for all positions.
 */
export async function callableGeoFireGetAllBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { groupName } = entryVars;
  const refuse = (reason: string) =>
    void executeProcesses(functionId, callbacks.errorProcess, reason);
  if (!valueIsString(groupName)) return refuse('Group name must be a string');
  if (groupName === '') return refuse('Group name not must be an empty string');
  try {
    if (groupName === 'allgroupnames') {
      const all = await readAllGroups(args);
      return void executeProcesses(functionId, callbacks.successProcess, all);
    }
    const segments = segmentsOfGroup(groupName === 'withoutgroup' ? undefined : groupName);
    const group = await read(args, ...segments);
    if (group === null) void executeProcesses(undefined, callbacks.noDataProcess);
    return void executeProcesses(functionId, callbacks.successProcess, entriesOf(group));
  } catch (error) {
    return refuse(failureText(error));
  }
}
