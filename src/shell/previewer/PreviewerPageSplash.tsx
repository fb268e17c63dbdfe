import { useContext } from 'react';
import { ActivityIndicator } from 'react-native';

import { useHasPassed } from '@/shell/useHasPassed';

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
/** `ProcessorAppBooter` and then `AppBooter` show a splash screen. Both count from this time. */
const loadedAt = Date.now();

/** Shows the shop's logo. A slow start adds a spinner after a second, and a message after six. */
export function PreviewerPageSplash({ message, ...colors }: PreviewerPageSplashProps) {
  const { Render } = useContext(PreviewerContext);
  const isSlow = useHasPassed(loadedAt + 1_000);
  const isVerySlow = useHasPassed(loadedAt + 6_000);
  const text = message || (isVerySlow ? BAD_CONNECTION : '');

  return (
    <PreviewerPageWrapper {...colors} centerItems>
      <Render.Image source={LOGO} resizeMode="contain" style={LOGO_STYLE} />
      {text !== '' && <Render.Text style={TEXT_STYLE}>{text}</Render.Text>}
      <ActivityIndicator animating={isSlow} hidesWhenStopped color="#0A5F3F" size="large" />
    </PreviewerPageWrapper>
  );
}
