import { useContext } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { ApplicationMenusContext } from '@/renderer/app/contexts';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { usePageSize } from '@/renderer/style/pageSize';
import { computeComplexUnit } from '@/renderer/style/units';
import { appStateSelectBOSideMenu } from '@/shell/appState/selectors';
import { valueIsString } from '@/shell/values';

const DEFAULT_WIDTH = 200;
const DEFAULT_HEIGHT = 160;

/** Converts a size in % to px, because charts only accept numbers. */
const sizeWithin = (size: unknown, whole: number, otherwise: number) => {
  const points = valueIsString(size) ? (parseFloat(size) / 100) * whole : Number(size);
  return Number.isFinite(points) && points > 0 ? points : otherwise;
};

export function useChartSize({ width, height }: AtomStyle) {
  const page = usePageSize();
  const { sideMenuContext } = useContext(ApplicationMenusContext);
  const sideMenu = useAppStateSelector(appStateSelectBOSideMenu);
  const menuWidth = computeComplexUnit(sideMenu?.style?.width);
  const room = sideMenuContext?.isOpened
    ? sizeWithin(menuWidth, page.width, page.width)
    : page.width;
  return {
    width: sizeWithin(width, room, DEFAULT_WIDTH),
    height: sizeWithin(height, page.height, DEFAULT_HEIGHT),
  };
}
