export interface InputDialogContext {
  isOpened: boolean;
  title?: string;
  description?: string;
  mask?: string;
  onSubmit?: (text: string) => void;
  onClose?: () => void;
  onEmpty?: () => void;
}

export interface AlertContext {
  isOpened: boolean;
  title?: string;
  description?: string;
  imageSrc?: string;
  onOk?: () => void;
}

export interface ConfirmAlertContext {
  isOpened: boolean;
  title?: string;
  description?: string;
  onOkText?: string;
  onCancelText?: string;
  onOk?: () => void;
  onCancel?: () => void;
}

export interface InterstitialContext {
  isOpened: boolean;
  adUnitID?: string;
  requestNonPersonalizedAdsOnly?: boolean;
  keywords?: string[];
  onLoaded?: () => void;
  onOpened?: () => void;
  onClicked?: () => void;
  onClosed?: () => void;
  onLeftApplication?: () => void;
  onError?: (error: unknown) => void;
}

export interface ImageViewerContext {
  isOpened: boolean;
  urls?: string[];
}

export interface SideMenuContext {
  isOpened: boolean;
  transition?: string;
  speed?: string;
}

/** State of everything above the pages: dialogs, viewers and menus. */
export interface ApplicationStateSlice {
  openInputDialog: InputDialogContext;
  openAlert: AlertContext;
  openConfirmAlert: ConfirmAlertContext;
  openAdMobInterstitialAds: InterstitialContext;
  openImageViewer: ImageViewerContext;
  sideMenuContext: SideMenuContext;
  bottomMenuFlagsByPage: Record<string, boolean | undefined>;
  customFontName?: string;
}
