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
const TEXT_STYLE = { marginBottom: 24, fontSize: 16, textAlign: 'center', color: '#535956' };
const BAD_CONNECTION = 'La conexión está lenta.\nSeguimos intentando…';
const loadedAt = Date.now();

/** Whether the app has been starting for longer than this. Two splash screens share the time. */
function useIsStartingFor(milliseconds: number) {
  const end = loadedAt + milliseconds;
  const [isOver, setIsOver] = useState(() => Date.now() > end);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), end - Date.now());
    return () => clearTimeout(timer);
  }, [end]);
  return isOver;
}

/** The shop's sign. On a slow start a turning ring, then words say that the app is still at work. */
export function PreviewerPageSplash({ message, ...colors }: PreviewerPageSplashProps) {
  const { Render } = useContext(PreviewerContext);
  const isSlow = useIsStartingFor(1_000);
  const isVerySlow = useIsStartingFor(6_000);
  const text = message || (isVerySlow ? BAD_CONNECTION : '');

  return (
    <PreviewerPageWrapper {...colors} centerItems>
      <Render.Image source={LOGO} resizeMode="contain" style={LOGO_STYLE} />
      {text !== '' && <Render.Text style={TEXT_STYLE}>{text}</Render.Text>}
      <ActivityIndicator animating={isSlow} hidesWhenStopped color="#0A5F3F" size="large" />
    </PreviewerPageWrapper>
  );
}
