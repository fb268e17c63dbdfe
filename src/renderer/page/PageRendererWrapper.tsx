import { useContext, useMemo, type PropsWithChildren } from 'react';

import type { Page } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { ControlRenderer } from '@/renderer/control/ControlRenderer';
import { ViewWithImageBackground } from '@/renderer/style/ViewWithImageBackground';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { ONE_HUNDRED_PERCENT_COMPLEX_UNIT } from '@/renderer/style/units';

import { BottomMenuSheetWrapperRenderer } from './BottomMenuSheetWrapperRenderer';

const bodyStyle = ({ style }: Page) => ({
  flexDirection: style?.flexDirection ?? 'column',
  justifyContent: style?.justifyContent,
  alignItems: style?.alignItems,
  paddingTop: style?.paddingTop,
  paddingRight: style?.paddingRight,
  paddingBottom: style?.paddingBottom,
  paddingLeft: style?.paddingLeft,
  backgroundColor: style?.background,
  width: ONE_HUNDRED_PERCENT_COMPLEX_UNIT,
  height: ONE_HUNDRED_PERCENT_COMPLEX_UNIT,
  flex: 1,
  flexGrow: 1,
});

const ABOVE_KEYBOARD = { flex: 1, width: '100%' };

/** The page's navigation bar, the body with its controls, and the bottom sheet on top of both. */
export function PageRendererWrapper({ page, children }: PropsWithChildren<{ page: Page }>) {
  const { Render } = useContext(defaultRendererContext);
  const { topNavigationBar, bottomMenuSheet } = page;
  const body = useMemo(() => bodyStyle(page), [page]);
  const { backgroundColor } = useAppAtomStyleFromControlStyle()(body);
  const frame = useMemo(
    () => ({ flex: 1, width: '100%', maxHeight: '100%', backgroundColor }),
    [backgroundColor],
  );
  return (
    <Render.KeyboardAvoidingView style={frame} enabled={Boolean(page.avoidKeboard)}>
      <Render.View style={ABOVE_KEYBOARD}>
        {topNavigationBar?.active && <ControlRenderer control={topNavigationBar} />}
        <ViewWithImageBackground
          containerControlStyle={body}
          backgroundImage={page.backgroundImage}
          resizeMode={page.resizeMode || undefined}
        >
          {children}
        </ViewWithImageBackground>
        {bottomMenuSheet && (
          <BottomMenuSheetWrapperRenderer page={page}>
            <ControlRenderer control={bottomMenuSheet} />
          </BottomMenuSheetWrapperRenderer>
        )}
      </Render.View>
    </Render.KeyboardAvoidingView>
  );
}
