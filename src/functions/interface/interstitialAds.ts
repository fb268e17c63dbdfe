import type { CallableArgs } from '@/processor/types';
import { valueIsBoolean, valueIsRecord, valueIsString } from '@/shell/values';

/** Shows an advert over the whole screen. */
export function interstitialAds(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  const { androidAdUnitId, iosAdUnitId, keywords } = entryVars;
  const { requestNonPersonalizedAdsOnly = false } = entryVars;
  const adUnitID = root.platformOS === 'android' ? androidAdUnitId : iosAdUnitId;
  const report = (error: unknown) => void executeProcesses(functionId, callbacks.onError, error);
  if (!valueIsString(adUnitID)) return report('adUnitID is invalid');
  if (!valueIsBoolean(requestNonPersonalizedAdsOnly)) {
    return report('requestNonPersonalizedAdsOnly is invalid');
  }
  const run = (list: string) => () => void executeProcesses(undefined, callbacks[list]);
  return root.openAdMobInterstitialAds({
    isOpened: true,
    adUnitID,
    requestNonPersonalizedAdsOnly,
    keywords: valueIsRecord(keywords) ? Object.values(keywords).filter(valueIsString) : undefined,
    onLoaded: run('onLoaded'),
    onOpened: run('onOpened'),
    onClicked: run('onClicked'),
    onLeftApplication: run('onLeftApplication'),
    onError: report,
    onClosed: () => {
      root.openAdMobInterstitialAds({ isOpened: false });
      run('onClosed')();
    },
  });
}
