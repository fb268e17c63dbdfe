import {
  as,
  control,
  dbPath,
  input,
  item,
  labelled,
  last,
  now,
  out,
  result,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import { getDataDB, openURL, toastNotification } from '../kinds';
import { pages } from '../pageIds';
import { readForPage } from '../pieces/pageData';
import { fillList, hide, ifEmpty, modify, runScript, show } from '../steps';
import { timeText } from '../texts';

const { address, content, hours, hoursCard, hoursDay, hoursTime, map, name, phone, waiting } =
  controls.business;

/** The days as the calendar writes them, from Monday on. */
const WEEK = `
const days = ['lunes', 'martes', 'miércoles', 'jueves', 'viernes', 'sábado', 'domingo'];
const timesOf = ({ Abierto, Apertura, Cierre } = {}) => {
  if (Abierto == '1') return 'Todo el día';
  return Apertura && Cierre ? Apertura + ' – ' + Cierre : 'Cerrado';
};
return days.map((day) => ({
  day: day[0].toUpperCase() + day.slice(1),
  times: timesOf(args.hours[day]),
  weight: day === args.today ? 'bold' : 'normal',
}));`;

const showHours: Steps = [
  runScript(WEEK, { hours: out('branch', 'Horarios'), today: timeText(now, 'dddd') }),
  fillList(last(), {
    page: pages.business,
    list: hours,
    controls: {
      [hoursDay]: { props: { text: item('day'), 'style|fontWeight': item('weight') } },
      [hoursTime]: { props: { text: item('times'), 'style|fontWeight': item('weight') } },
    },
  }),
  show(hoursCard),
];

export const showBusiness = readForPage(
  controls.business,
  as(
    'branch',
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
          ifEmpty(result('Horarios'), [hide(hoursCard)], showHours),
          hide(waiting),
          show(content),
        ],
      },
    ),
  ),
);

export const callBusiness: Steps = [
  runScript("return 'tel:' + String(args.phone).replace(/[^+\\d]/g, '');", {
    phone: control(phone, 'text'),
  }),
  labelled('Open Url', openURL({ url: last() })),
];
