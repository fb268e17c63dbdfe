import { useMemo } from 'react';

import type {
  AlertContext,
  ConfirmAlertContext,
  ImageViewerContext,
  InputDialogContext,
  InterstitialContext,
} from '@/shell/applicationStore/types';

import { AdMobInterstitialAdsRenderer } from './AdMobInterstitialAdsRenderer';
import { AlertRenderer } from './AlertRenderer';
import { ConfirmAlertRenderer } from './ConfirmAlertRenderer';
import { ImageViewerRenderer } from './ImageViewerRenderer';
import { InputDialogRenderer } from './InputDialogRenderer';

export interface OverlayContexts {
  inputDialogContext: InputDialogContext;
  alertContext: AlertContext;
  confirmAlertContext: ConfirmAlertContext;
  adMobInterstitialAdsContext: InterstitialContext;
  imageViewerContext: ImageViewerContext;
}

/** Returns the open dialogs, the topmost last, and whether one of them covers the page. */
export function useOverlays(contexts: OverlayContexts) {
  const { inputDialogContext, alertContext, confirmAlertContext } = contexts;
  const { adMobInterstitialAdsContext, imageViewerContext } = contexts;
  const isPageCovered = [
    inputDialogContext,
    alertContext,
    confirmAlertContext,
    imageViewerContext,
  ].some(({ isOpened }) => isOpened);
  return useMemo(() => {
    const dialogs = (
      <>
        {inputDialogContext.isOpened && (
          <InputDialogRenderer inputDialogContext={inputDialogContext} />
        )}
        {alertContext.isOpened && <AlertRenderer alertContext={alertContext} />}
        {confirmAlertContext.isOpened && (
          <ConfirmAlertRenderer confirmAlertContext={confirmAlertContext} />
        )}
        {adMobInterstitialAdsContext.isOpened && (
          <AdMobInterstitialAdsRenderer adMobInterstitialAdsContext={adMobInterstitialAdsContext} />
        )}
        {imageViewerContext.isOpened && (
          <ImageViewerRenderer imageViewerContext={imageViewerContext} />
        )}
      </>
    );
    return { dialogs, isPageCovered };
  }, [
    isPageCovered,
    inputDialogContext,
    alertContext,
    confirmAlertContext,
    adMobInterstitialAdsContext,
    imageViewerContext,
  ]);
}
