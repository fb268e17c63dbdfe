import {
  basedOnCurrentOs,
  getDataDB,
  getDeviceInfo,
  launchAppReview,
  launchAppUpdate,
  openURL,
  setAppValue,
} from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  dbPath,
  disabled,
  input,
  out,
  result,
  withId,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { ifEmpty, modify, replace, toast, when } from '../steps';

/** App value that is true once the shopper has postponed an update, until the app starts again. */
const POSTPONED = 'actualizacion pospuesta';
export const postponeUpdate: Steps = [
  setAppValue({ key: POSTPONED, value: true }),
  replace(pages.home, { reload: true }),
];

/** Asks the app store for a newer version of the app. For a page's `onFirstLoad`. */
export const storeUpdateCheck: Steps = [
  disabled(call(processes.checkUpdate)),
  ifEmpty(appValue(POSTPONED), [
    launchAppUpdate(
      {},
      { onUpdateAvailable: [as('configuration', readConfiguration([offerUpdate()]))] },
    ),
  ]),
];

function offerUpdate() {
  return basedOnCurrentOs(
    {},
    {
      onAndroid: [openUpdatePage('configuration', 'Android')],
      onIos: [openUpdatePage('configuration', 'IOS')],
    },
  );
}

function readConfiguration(whenLinked: Steps) {
  return getDataDB(
    { pathOnDb: dbPath(['Configuracion', '0']), isRealTime: true },
    { successProcess: [ifEmpty(result('Link App Android Cliente'), undefined, whenLinked)] },
  );
}

function openUpdatePage(configuration: string, system: 'Android' | 'IOS') {
  return replace(pages.update, {
    'force update': out(configuration, `Force ${system} Cliente Update`),
    'link android': out(configuration, 'Link App Android Cliente'),
    'link ios': out(configuration, 'Link App IOS Cliente'),
  });
}

const CONFIGURATION = 'func_6FcKdsQrpUVc1UHm6MWn31';
const BUILD = 'func_w5YiU2tkLxZbA5keMM4ER3';

export const bodies: Bodies = {
  checkUpdate: [
    withId(
      CONFIGURATION,
      readConfiguration([
        withId(
          BUILD,
          getDeviceInfo({ propName: 'buildNumber' }, { onComputed: [compareVersions()] }),
        ),
      ]),
    ),
  ],
};

function compareVersions() {
  return withId(
    'func_rn4AjGroTwhUrqTihCrnQK',
    basedOnCurrentOs(
      {},
      {
        onAndroid: unlessInstalled('Ultima version Android Cliente', 'Android', {
          test: 'func_jyiYdsCFbbEZUPBymiVfdh',
          open: 'func_gQNQCdthxz5qB9WydYprRs',
        }),
        onIos: unlessInstalled('Minima version IOS Cliente', 'IOS', {
          test: 'func_i2EUcNcVLqyaRhKDCdEe6Y',
          open: 'func_iBi4AP4RWhmYDJNHekLue2',
        }),
      },
    ),
  );
}

function unlessInstalled(
  version: string,
  system: 'Android' | 'IOS',
  ids: Record<'test' | 'open', string>,
): Steps {
  return [
    withId(
      ids.test,
      when(out(CONFIGURATION, version), '==', out(BUILD), undefined, [
        withId(ids.open, openUpdatePage(CONFIGURATION, system)),
      ]),
    ),
  ];
}

/** Opens the app's page in the phone's app store. */
export const openStore = withId(
  'func_mKQvCwU99e4fjQYjiQMYhy',
  basedOnCurrentOs(
    {},
    {
      onAndroid: [withId('func_vEhMuLk3mhfqCW9h3aTPMd', openURL({ url: input('link android') }))],
      onIos: [withId('func_BK2WYXko4kaVzCZMsruVR', openURL({ url: input('link ios') }))],
    },
  ),
);

export const showVersion: Steps = [
  getDeviceInfo(
    { propName: 'buildNumber' },
    { onComputed: [modify(controls.member.version, 'text', result())] },
  ),
];

export const askForReview: Steps = [
  launchAppReview(
    {},
    {
      onLaunched: [toast('Gracias por tu coolaboración')],
      onError: [toast('No se pudo ejecutar el llamado a calificar la app')],
    },
  ),
];
