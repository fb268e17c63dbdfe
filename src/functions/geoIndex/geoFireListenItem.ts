import { onValue, type DataSnapshot } from 'firebase/database';

import type { CallableArgs } from '@/processor/types';
import { getValueByPathFromUnknown, valueIsArray } from '@/shell/values';

import { nodeAt, pathInProject, segmentsOfGroup } from './indexNode';

/** Reports one position now and after each change, until the page changes. */
export function callableGeoFireListenItemBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const path = pathInProject(args, ...segmentsOfGroup(entryVars.groupName), entryVars.itemKey);
  const listener = (snapshot: DataSnapshot) => {
    const entry: unknown = snapshot.val();
    const location = getValueByPathFromUnknown(entry, ['l']);
    if (!valueIsArray(location)) {
      void executeProcesses(undefined, callbacks.noItem);
      return;
    }
    const [latitude, longitude] = location;
    const data = getValueByPathFromUnknown(entry, ['data']);
    void executeProcesses(functionId, callbacks.onItemMove, { latitude, longitude, data });
  };
  onValue(nodeAt(args, path), listener);
  processor.root.registerGeoFireListener({ path, listener });
}
