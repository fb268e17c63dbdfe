import type { AnimationItem } from 'lottie-web';
import { useEffect, useRef } from 'react';

import type { AnimationViewProps } from './types';

const WHOLE = { width: '100%', height: '100%' };

/** Loaded on demand, because the player is large. This light version runs no scripts. */
const loadPlayer = async () => (await import('lottie-web/build/player/lottie_light')).default;

export function AnimationView({ animation, loop = true, autoPlay, speed = 1 }: AnimationViewProps) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    let item: AnimationItem | undefined;
    let isWanted = true;
    void loadPlayer().then((player) => {
      if (!isWanted || !box.current) return;
      item = player.loadAnimation({
        container: box.current,
        renderer: 'svg',
        loop,
        autoplay: Boolean(autoPlay),
        // A copy, because the player modifies the data, which other views may share.
        animationData: structuredClone(animation),
        rendererSettings: { preserveAspectRatio: 'xMidYMid slice' },
      });
      item.setSpeed(speed);
    });
    return () => {
      isWanted = false;
      item?.destroy();
    };
  }, [animation, loop, autoPlay, speed]);
  return <div ref={box} style={WHOLE} />;
}
