import { Fragment, lazy, Suspense, useEffect } from 'react';
import { Provider } from 'react-redux';

import { applicationBuilder } from './ProcessorAppBooter';
import { applicationStore } from './applicationStore/store';
import { getRenderConfig } from './buildSettings';
import { addBackListener } from './platform/backButton';
import { keepPhonesUpright } from './platform/orientation';
import { PreviewerAppContext } from './previewer/PreviewerAppContext';

const Booter = applicationBuilder();

// A good part of the script: shoppers must not wait for what only the previewer uses.
const PreviewerServices = getRenderConfig().isRenderer
  ? lazy(() => import('./previewer/PreviewerServices'))
  : Fragment;

export function App() {
  useEffect(keepPhonesUpright, []);
  // Takes what no page takes: the back button must never close the app over an unfinished order.
  useEffect(() => {
    const subscription = addBackListener(() => true);
    return () => subscription.remove();
  }, []);

  return (
    <Suspense>
      <PreviewerServices>
        <Provider store={applicationStore}>
          <PreviewerAppContext>
            <Booter />
          </PreviewerAppContext>
        </Provider>
      </PreviewerServices>
    </Suspense>
  );
}
