import { alertInDevelopment } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';

interface Getter {
  /** Returns whether this device supports the value that `function` reads. */
  status: () => boolean;
  function: () => unknown;
}

const GETTERS = {
  buildId: 'getBuildId',
  batteryLevel: 'getBatteryLevel',
  brand: 'getBrand',
  buildNumber: 'getBuildNumber',
  carrier: 'getCarrier',
  deviceId: 'getDeviceId',
  uniqueId: 'getUniqueId',
} as const;

type Getters = Record<(typeof GETTERS)[keyof typeof GETTERS], Getter>;

const isKnown = (name: unknown): name is keyof typeof GETTERS =>
  typeof name === 'string' && Object.hasOwn(GETTERS, name);

/** Reports one property of the phone or of the installed app. */
export const buildCallableGetDeviceInfo =
  (getters: Getters) =>
  async ({ functionId, entryVars, callbacks, executeProcesses, processor }: CallableArgs) => {
    const { propName } = entryVars;
    if (!isKnown(propName)) {
      const message = 'THE "propName" VALUE ENTERED IS INCORRECT.';
      alertInDevelopment(processor, 'VALUE ERROR.', message);
      return;
    }
    const getter = getters[GETTERS[propName]];
    const value = await getter.function();
    if (getter.status()) {
      void executeProcesses(functionId, callbacks.onComputed, value);
      return;
    }
    if (!callbacks.onError) {
      alertInDevelopment(processor, 'FUNCTION NOT AVAILABLE.', textOf(value));
    }
    void executeProcesses(functionId, callbacks.onError, value);
  };
