import { useCallback, useEffect, useState } from 'react';

import type { Image } from '@/definition/controlRecords';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { valueIsString } from '@/shell/values';

import { validateSvg } from './validateSvg';

/** A picture that cannot be loaded may be a drawing: the control then becomes one. */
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
