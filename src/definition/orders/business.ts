import { control, dbPath, input, last, result, type Steps } from '../author';
import { controls } from '../controlIds';
import { showFailure } from '../handlers/feedback';
import { getDataDB, openURL, toastNotification } from '../kinds';
import { hide, modify, runScript, show } from '../steps';

const { address, content, failed, map, name, phone } = controls.business;

export const showBusiness: Steps = [
  hide(content),
  getDataDB(
    { pathOnDb: dbPath(['Tiendas', input('Negocio id')]) },
    {
      onNoData: [toastNotification({ message: 'Sucursal no encontrada' })],
      errorProcess: showFailure(content, failed),
      successProcess: [
        modify(name, 'text', result('sucursal')),
        modify(address, 'text', result('direccion')),
        modify(phone, 'text', result('telefono')),
        modify(map, 'region.latitude', result('latitude')),
        modify(map, 'region.longitude', result('longitude')),
        show(content),
      ],
    },
  ),
];

export const callBusiness: Steps = [
  runScript("return 'tel:' + String(args.phone).replace(/[^+\\d]/g, '');", {
    phone: control(phone, 'text'),
  }),
  openURL({ url: last() }),
];
