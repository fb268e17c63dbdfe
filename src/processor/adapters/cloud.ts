import { ref } from 'firebase/database';

import type { SendCloudMessage } from '@/functions/processes/cloudMessage';
import { generateCloudMessage } from '@/processor/cloudFunctions';
import { set } from '@/processor/database/writes';
import { firebaseServices } from '@/shell/platform/firebase';

export const setFirebaseDatabase = ({ path, value }: { path: string; value: unknown }) =>
  set(ref(firebaseServices.database(), path), value);

export const sendCloudMessage: SendCloudMessage = async (request) => {
  const answer = await generateCloudMessage(firebaseServices.functions())({ ...request });
  return answer ?? {};
};
