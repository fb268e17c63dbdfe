import { useContext, useMemo, type PropsWithChildren } from 'react';

import { PreviewerContext, type PreviewerContextValue } from './PreviewerContext';

type Colors = PreviewerContextValue['theme']['colors'];
export type PreviewerColor = keyof Colors;

interface PreviewerPageWrapperProps {
  backgroundSource?: { uri: string };
  background?: PreviewerColor;
  backgroundColor?: string;
  centerItems?: boolean;
}

const mainShade = (colors: Colors, name: PreviewerColor) => {
  const color = colors[name];
  return typeof color === 'string' ? undefined : color.main;
};

const FULL = { width: '100%', height: '100%' } as const;
const CENTERED = { alignItems: 'center', justifyContent: 'center' } as const;

/** A full-screen page with a picture or a colour as its background. */
export function PreviewerPageWrapper({
  backgroundSource,
  background,
  backgroundColor,
  centerItems,
  children,
}: PropsWithChildren<PreviewerPageWrapperProps>) {
  const { Render, theme } = useContext(PreviewerContext);
  const { colors } = theme;
  const themeColor = background ? mainShade(colors, background) : 'transparent';

  const frame = useMemo(
    () => ({ ...FULL, backgroundColor: backgroundColor ?? themeColor }),
    [backgroundColor, themeColor],
  );
  const content = useMemo(
    () => ({ ...FULL, backgroundColor: themeColor, ...(centerItems && CENTERED) }),
    [themeColor, centerItems],
  );

  return (
    <Render.SafeAreaView style={frame}>
      <Render.StatusBar
        backgroundColor={mainShade(colors, background ?? 'primary')}
        barStyle={backgroundColor === 'white' ? 'dark-content' : 'light-content'}
        hidden={false}
      />
      {backgroundSource ? (
        <Render.ImageBackground source={backgroundSource} resizeMode="cover" style={content}>
          {children}
        </Render.ImageBackground>
      ) : (
        <Render.View style={content}>{children}</Render.View>
      )}
    </Render.SafeAreaView>
  );
}
