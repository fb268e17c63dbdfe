import { useEffect, useEffectEvent, useState } from 'react';

import { httpClient } from '@/shell/httpClient';

import { useFailedPicture } from '../ControlImage/useFailedPicture';

import { AnimationView } from './AnimationView';
import { defaultLoadingLottie } from './defaultLoadingLottie';
import { getLottieFromUrl } from './getLottieFromUrl';

interface Props {
  src?: string;
  source?: object;
  visible?: boolean;
  loop?: boolean;
  speed?: number;
}

/** Plays `src`, or `source` while `src` is loading. Without both, plays a loading ring. */
export function ControlLottie({ src, source, visible, loop, speed }: Props) {
  const [loaded, setLoaded] = useState<object>();
  const { hasFailed, fail } = useFailedPicture(src);
  const take = useEffectEvent((animation?: object) => {
    setLoaded(animation);
    if (!animation) fail();
  });
  useEffect(() => {
    if (!src || hasFailed) return undefined;
    let isLatest = true;
    void getLottieFromUrl(src, httpClient).then((animation) => isLatest && take(animation));
    return () => {
      isLatest = false;
    };
  }, [src, hasFailed]);
  const animation = src || source ? (src && loaded) || source : defaultLoadingLottie;
  return animation ? (
    <AnimationView animation={animation} loop={loop} autoPlay={visible} speed={speed} />
  ) : null;
}
