import { Fragment, lazy, Suspense, useEffect } from 'react';
import { Provider } from 'react-redux';

import { applicationBuilder } from './ProcessorAppBooter';
import { applicationStore } from './applicationStore/store';
import { getRenderConfig } from './buildSettings';
import { addBackListener } from './platform/backButton';
import { keepPhonesUpright } from './platform/orientation';
import { PreviewerAppContext } from './previewer/PreviewerAppContext';

const Booter = applicationBuilder();

// Loaded lazily, because it is large and shoppers do not need it. It is for the previewer, an app
// in which developers try out shops.
const PreviewerServices = getRenderConfig().isRenderer
  ? lazy(() => import('./previewer/PreviewerServices'))
  : Fragment;

export function App() {
  useEffect(keepPhonesUpright, []);
  // Handles "back" if no page does. Otherwise it would close the app, perhaps during an order.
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
