import { useEffect, useRef } from 'react';

/** The app carries no adverts: it says so once, so that no flow waits for one. */
export function InterstitialAd({ onError }: { onError?: (error: Error) => void }) {
  const report = useRef(onError);
  useEffect(() => report.current?.(new Error('No advert to show')), []);
  return null;
}
