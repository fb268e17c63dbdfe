import { useEffect, useState, type ComponentType } from 'react';

import { lazyModule } from '@/shell/lazyModules';

const NEXT_TRY = 3000;

/** Loads a large component on its first render instead of at startup. Retries until it succeeds. */
export function loadWhenDrawn<Props extends object>(
  piece: () => Promise<ComponentType<Props>>,
  /** Placeholder until the component has loaded. */
  Waiting?: ComponentType<Props>,
) {
  let loaded: ComponentType<Props> | undefined;
  const load = lazyModule(async () => (loaded ??= await piece()));
  function LoadedWhenDrawn(props: Props) {
    const [Part, setPart] = useState(() => loaded);
    useEffect(() => {
      if (loaded) return setPart(() => loaded);
      let timer: ReturnType<typeof setTimeout>;
      let isWanted = true;
      const tryToLoad = () =>
        load().then(
          (part) => {
            if (isWanted) setPart(() => part);
          },
          () => {
            if (isWanted) timer = setTimeout(tryToLoad, NEXT_TRY);
          },
        );
      void tryToLoad();
      return () => {
        isWanted = false;
        clearTimeout(timer);
      };
    }, []);
    if (Part) return <Part {...props} />;
    return Waiting ? <Waiting {...props} /> : null;
  }
  /** Loads the component in advance. Returns undefined if it is already there. */
  const loadFirst = () => (loaded ? undefined : load());
  return Object.assign(LoadedWhenDrawn, { loadFirst });
}
