import { useEffect, useRef } from 'react';

/** The app has no adverts. Reports this once as an error, so that no flow waits for an advert. */
export function InterstitialAd({ onError }: { onError?: (error: Error) => void }) {
  const report = useRef(onError);
  useEffect(() => report.current?.(new Error('No advert to show')), []);
  return null;
}
