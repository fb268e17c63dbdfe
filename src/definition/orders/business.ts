import { control, dbPath, input, last, result, type Steps } from '../author';
import { controls } from '../controlIds';
import { getDataDB, openURL, toastNotification } from '../kinds';
import { readForPage } from '../pages/pageData';
import { hide, modify, runScript, show } from '../steps';

const { address, content, map, name, phone, waiting } = controls.business;

export const showBusiness = readForPage(
  controls.business,
  getDataDB(
    { pathOnDb: dbPath(['Tiendas', input('Negocio id')]) },
    {
      onNoData: [hide(waiting), toastNotification({ message: 'Sucursal no encontrada' })],
      successProcess: [
        modify(name, 'text', result('sucursal')),
        modify(address, 'text', result('direccion')),
        modify(phone, 'text', result('telefono')),
        modify(map, 'region.latitude', result('latitude')),
        modify(map, 'region.longitude', result('longitude')),
        hide(waiting),
        show(content),
      ],
    },
  ),
);

export const callBusiness: Steps = [
  runScript("return 'tel:' + String(args.phone).replace(/[^+\\d]/g, '');", {
    phone: control(phone, 'text'),
  }),
  openURL({ url: last() }),
];
