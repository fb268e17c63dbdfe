import { CODE_TYPES } from '@/components/atoms/ControlCamera/codeTypes';
import type { CodeReadEvent } from '@/components/atoms/ControlCamera/types';

interface Callbacks {
  onQRCodeRead?: (event: CodeReadEvent) => void;
  onBarCodeRead?: (event: CodeReadEvent) => void;
}

/** Passes each code to the callback of its type. Without callbacks the camera does not scan. */
export const cameraRenderGetOnQrCallback = ({ onQRCodeRead, onBarCodeRead }: Callbacks) =>
  onQRCodeRead || onBarCodeRead
    ? (event: CodeReadEvent) =>
        event.type === CODE_TYPES.QR ? onQRCodeRead?.(event) : onBarCodeRead?.(event)
    : undefined;
