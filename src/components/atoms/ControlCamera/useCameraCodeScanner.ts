import { useEffect, useEffectEvent, useState } from 'react';

import { CODE_TYPES } from './codeTypes';
import type { Code, CodeReadEvent } from './types';

const REPORT_DELAY = 500;

/** Restores the leading 0 of a 13-digit product code, which some cameras leave out. */
const wholeCode = ({ type, value = '' }: Code) =>
  type === 'ean-13' && value.length === 12 ? `0${value}` : value;

export const cameraConvertCodeToCodeReadEvent = (code: Code): CodeReadEvent => ({
  data: wholeCode(code),
  type: code.type === 'qr' && code.value ? CODE_TYPES.QR : CODE_TYPES.BAR,
});

/** Reports a code half a second after it was scanned, and ignores other codes until then. */
export function useCameraCodeScanner(onCodeReaded?: (event: CodeReadEvent) => void) {
  const [pending, setPending] = useState<CodeReadEvent>();
  const scans = Boolean(onCodeReaded);
  const report = useEffectEvent((event: CodeReadEvent) => onCodeReaded?.(event));
  useEffect(() => {
    if (!pending || !scans) return undefined;
    const timer = setTimeout(() => {
      setPending(undefined);
      report(pending);
    }, REPORT_DELAY);
    return () => clearTimeout(timer);
  }, [pending, scans]);
  const onCodes = ([code]: Code[]) => {
    if (code) setPending((known) => known ?? cameraConvertCodeToCodeReadEvent(code));
  };
  return { onCodes: scans ? onCodes : undefined, isProcessing: scans && pending !== undefined };
}
