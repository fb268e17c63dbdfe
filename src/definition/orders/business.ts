import type { Branch } from '../branches/branchRecord';
import { getDataDB, openURL, toastNotification } from '../builtInFunctions';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  as,
  control,
  dbPath,
  input,
  item,
  last,
  now,
  out,
  withCustomName,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { fillList, hide, ifEmpty, modify, runScript, show } from '../steps';
import { timeText } from '../texts';

const { address, content, hours, hoursCard, hoursDay, hoursTime, map, name, phone, waiting } =
  controls.business;

const branch = (member: keyof Branch) => out('branch', member);

/** Script that lists the opening hours by weekday. `today` is a weekday in Spanish. */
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

export const showBusiness = readForPage(
  controls.business,
  as(
    'branch',
    getDataDB(
      { pathOnDb: dbPath(['Tiendas', input('Negocio id')]) },
      {
        onNoData: [hide(waiting), toastNotification({ message: 'Sucursal no encontrada' })],
        successProcess: [
          modify(name, 'text', branch('sucursal')),
          modify(address, 'text', branch('direccion')),
          modify(phone, 'text', branch('telefono')),
          modify(map, 'region.latitude', branch('latitude')),
          modify(map, 'region.longitude', branch('longitude')),
          ifEmpty(branch('Horarios'), [hide(hoursCard)], showHours()),
          hide(waiting),
          show(content),
        ],
      },
    ),
  ),
);

function showHours(): Steps {
  return [
    runScript(WEEK, { hours: branch('Horarios'), today: timeText(now, 'dddd') }),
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
}

export const callBusiness: Steps = [
  runScript("return 'tel:' + String(args.phone).replace(/[^+\\d]/g, '');", {
    phone: control(phone, 'text'),
  }),
  withCustomName('Open Url', openURL({ url: last() })),
];
