import { useContext, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { PreviewerContext } from './PreviewerContext';
import { PreviewerPageWrapper, type PreviewerColor } from './PreviewerPageWrapper';

interface PreviewerPageSplashProps {
  message: string;
  background?: PreviewerColor;
  backgroundColor?: string;
}

const LOGO = require('../../assets/images/eukYj543gPiMard6oRrhES.png') as number;
const LOGO_STYLE = { width: 192, height: 128, marginBottom: 24 };
const QUICK_START = 1000;
const loadedAt = Date.now();

/** The shop's sign. On a slow start a turning ring says that the app is still at work. */
export function PreviewerPageSplash({ message, ...colors }: PreviewerPageSplashProps) {
  const { Render } = useContext(PreviewerContext);
  const [isSlow, setIsSlow] = useState(() => Date.now() > loadedAt + QUICK_START);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), loadedAt + QUICK_START - Date.now());
    return () => clearTimeout(timer);
  }, []);

  return (
    <PreviewerPageWrapper {...colors} centerItems>
      <Render.Image source={LOGO} resizeMode="contain" style={LOGO_STYLE} />
      {message !== '' && <Render.Text>{message}</Render.Text>}
      <ActivityIndicator animating={isSlow} hidesWhenStopped color="#0A5F3F" size="large" />
    </PreviewerPageWrapper>
  );
}
