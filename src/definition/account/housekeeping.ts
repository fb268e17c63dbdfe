import { buildSettings } from '@/shell/buildSettings';

import {
  basedOnCurrentOs,
  concat,
  forEach,
  getAppUsers,
  getDataDB,
  getDeviceInfo,
  setDataDB,
} from '../builtInFunctions';
import {
  compute,
  dbPath,
  input,
  last,
  memberName,
  newUuid,
  now,
  out,
  result,
  returnValue,
  runCallback,
  update,
  userId,
  withId,
  type Steps,
} from '../dsl';
import type { Bodies } from '../processes';
import { algolia } from '../services/algolia';
import { buildRecord, closeLoader, set } from '../steps';

const system = (value: string): Steps => [set('OS', value)];

const respond = (response: 'error' | 'exito'): Steps => [
  buildRecord({ response }),
  runCallback('onDone', last()),
];

const member = (at: string) => result(`item.${at}`);

const ROWS = 'xbfmTDUX9wKex3tEUXGVzp';

export const bodies: Bodies = {
  reportError: [
    basedOnCurrentOs(
      {},
      { onAndroid: system('Android'), onIos: system('iOS'), onWeb: system('Web') },
    ),
    setDataDB({
      updates: update([['ErroresAppCliente', newUuid]], {
        ClienteID: userId,
        Dispositivo: input('OS'),
        Error: input('Error'),
        ErrorDescripcion: input('Error_input'),
        NombreCliente: memberName,
        Timestamp: now,
        VersiónApp: compute(
          getDeviceInfo(
            { propName: 'buildNumber' },
            { onComputed: [returnValue(result())], onError: [returnValue(result())] },
          ),
        ),
      }),
    }),
    // Runs `onSuccess` without waiting until the error report is saved. Callers show the shopper a
    // message there, which must not be delayed by a slow connection.
    closeLoader(),
    runCallback('onSuccess'),
  ],

  saveCustomerSummaries: [
    getAppUsers(
      { targetAppId: buildSettings.appId },
      {
        successProcess: [
          forEach(
            { collection: result(), sync: 'sync' },
            {
              onIteration: [saveSummary()],
              onDone: respond('exito'),
              onError: respond('error'),
              onNonIterableCollection: respond('error'),
            },
          ),
        ],
        errorProcess: respond('error'),
      },
    ),
  ],

  refreshFeaturedCategories: [
    getDataDB(
      { pathOnDb: dbPath(['Subcategorias']), isRealTime: false },
      {
        successProcess: [
          forEach(
            { collection: result(), sync: 'async' },
            {
              onIteration: [
                concat({
                  value1: 'Categoria:"',
                  value2: result('item.Subcategoria'),
                  value3: '" AND hasimage=1',
                }),
                algolia.search({ indexName: 'Productos', filters: last() }),
              ],
              onDone: [runCallback('Exito', 'Exito')],
              onError: [runCallback('Exito', 'Error')],
              onNonIterableCollection: [runCallback('Exito', 'Error')],
            },
          ),
        ],
        onNoData: [runCallback('Exito', 'Error')],
        errorProcess: [runCallback('Exito', 'Error')],
      },
    ),
  ],

  createSheetRows: [
    withId(ROWS, buildRecord({})),
    withId(
      'bk52keAQa5JbS7s1xwNVbZ',
      forEach(
        { collection: out(ROWS), sync: 'sync' },
        {
          onDone: [
            buildRecord({ response: 'exito' }),
            withId('func_phVWiCF3brN4bgxsGHJMSb', runCallback('onDone', last())),
          ],
          onError: respond('error'),
          onNonIterableCollection: respond('error'),
        },
      ),
    ),
  ],
};

function saveSummary() {
  return setDataDB(
    {
      updates: update([['Datos TS4', result('key')]], {
        'Categoría con mayor numero de articulos en su ultimo carrito de compras': 'null',
        Ciudad: 'null',
        'Correo electrónico': member('email'),
        'Código Postal': 'null',
        Dirección: member('customData.direccion'),
        'Forma de pago por defecto': member('customData.brand'),
        'Marca de tarjeta credito o debito': member('customData.brand'),
        'Marca de tarjeta crédito o débito': member('customData.brand'),
        'Nombre Completo': member('name'),
        'Pimer Nombre': member('name'),
        Teléfono: member('phone'),
        'Tienda donde compra': member('customData.sucursal'),
        'Ultimo Monto de compra': 'null',
        'fecha de registro': 'null',
        'Última fecha de logeo': member('customData.last_login'),
      }),
    },
    { sucessProcess: [returnValue()], errorProcess: [returnValue()] },
  );
}
