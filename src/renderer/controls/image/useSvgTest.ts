import { useCallback, useEffect, useState } from 'react';

import type { Image } from '@/definition/controlRecords';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { valueIsString } from '@/shell/values';

import { validateSvg } from './validateSvg';

/** Returns an error handler that changes the `sourceType` if the picture turns out to be an SVG. */
export function useSvgTest(image: Image) {
  const updateControl = useAppStateUpdateControlById();
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    const { src } = image;
    if (!hasFailed || !src || !valueIsString(src)) return undefined;
    let isLatest = true;
    void validateSvg(src).then((isSvg) => {
      if (!isLatest) return;
      if (isSvg) updateControl({ control: image, dataToUpdate: { sourceType: 'svg' } });
      setHasFailed(false);
    });
    return () => {
      isLatest = false;
    };
  }, [hasFailed, image, updateControl]);
  return useCallback(() => setHasFailed(true), []);
}
