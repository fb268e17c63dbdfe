import type { CallableArgs } from '@/processor/types';
import {
  controlColorGetValueFromSpecification,
  getControlsColorSpecificationByString,
  valueIsControlColorSpecification,
} from '@/renderer/style/colors';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectBOPaletteShadeBases } from '@/shell/appState/selectors';
import { valueIsString } from '@/shell/values';

export function callableSetPaletteColors(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, store } = args;
  const { primaryColor, secondaryColor } = entryVars;
  const refuse = (reason: string) => void executeProcesses(functionId, callbacks.onError, reason);
  if (!valueIsString(primaryColor)) return refuse('Primary color is not valid');
  if (!valueIsString(secondaryColor)) return refuse('Secondary color is not valid');

  const texts = [primaryColor, secondaryColor];
  const specifications = texts.map(getControlsColorSpecificationByString);
  if (!specifications.every(valueIsControlColorSpecification)) return refuse('Colors is not valid');

  const shadeBases = appStateSelectBOPaletteShadeBases(store.getState());
  const resolve = shadeBases && controlColorGetValueFromSpecification(shadeBases);
  const [primary, secondary] = specifications.map((one, place) => resolve?.(one) ?? texts[place]);
  const payload = { primary, secondary, black: 'black' };
  store.dispatch({ type: AppStateConstants.BO_SET_PALETTE, payload });
  return void executeProcesses(functionId, callbacks.onSuccess, { primaryColor, secondaryColor });
}
