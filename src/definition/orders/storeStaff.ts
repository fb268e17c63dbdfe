import { buildSettings } from '@/shell/buildSettings';

import { forEach, getAppUsers, sendPush } from '../builtInFunctions';
import { as, entryVars, literal, out, result, type Value, type Values } from '../dsl';
import { when } from '../steps';

interface Notice {
  /** The code of the branch whose staff gets the message. */
  branch: Value;
  title: string;
  body: Value;
  /** The process that the store's app starts when the message is pressed. */
  process: string;
  params: Values;
}

/** Sends a push message to the branch's staff and all root administrators in the store's app. */
export const notifyStaff = ({ branch, title, body, process, params }: Notice) => {
  const tell = sendPush({
    title,
    body,
    androidVisibility: 'public',
    targetUserUid: out('member', 'key'),
    targetAppId: literal({
      appId: buildSettings.otherApps.store,
      appProcessId: process,
      appProcessParams: entryVars(params),
    }),
  });
  const servesBranch = when(out('member', 'item.customData.Division'), '==', branch, [tell]);
  return getAppUsers(
    { targetAppId: buildSettings.otherApps.store },
    {
      successProcess: [
        as(
          'member',
          forEach(
            { collection: result() },
            {
              onIteration: [
                when(out('member', 'item.customData.root'), '==', 'ok', [tell], [servesBranch]),
              ],
            },
          ),
        ),
      ],
    },
  );
};
