import { CODE_TYPES } from '@/components/atoms/ControlCamera/codeTypes';
import type { CodeReadEvent } from '@/components/atoms/ControlCamera/types';

interface Callbacks {
  onQRCodeRead?: (event: CodeReadEvent) => void;
  onBarCodeRead?: (event: CodeReadEvent) => void;
}

/** Hands each code to the callback of its kind. Without both the camera does not look for any. */
export const cameraRenderGetOnQrCallback = ({ onQRCodeRead, onBarCodeRead }: Callbacks) =>
  onQRCodeRead || onBarCodeRead
    ? (event: CodeReadEvent) =>
        event.type === CODE_TYPES.QR ? onQRCodeRead?.(event) : onBarCodeRead?.(event)
    : undefined;
