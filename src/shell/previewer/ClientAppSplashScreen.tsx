import { useSelector } from 'react-redux';

import { selectPreloadedSplashScreenById } from '@/shell/applicationStore/selectors';

import { PreviewerPageSplash } from './PreviewerPageSplash';
import { PreviewerPageWrapper } from './PreviewerPageWrapper';

/** Shown until the app's first page can be drawn. */
export function ClientAppSplashScreen({ message = '' }: { message?: string }) {
  const picture = useSelector(selectPreloadedSplashScreenById);
  return picture && !message ? (
    <PreviewerPageWrapper backgroundSource={{ uri: picture }} />
  ) : (
    <PreviewerPageSplash message={message} backgroundColor="white" />
  );
}
