import { arithmetic, getDataDB, globalFormatter, sendAlert, setDataDB } from '../builtInFunctions';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  call,
  compute,
  dbPath,
  item,
  now,
  on,
  out,
  result,
  returnValue,
  run,
  update,
  withId,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { closeLoader, fillList, hide, ifEmpty, openLoader, show, when } from '../steps';

/** Reads the notices for today, by the date on the shopper's phone. */
const readToday = (callbacks: Parameters<typeof getDataDB>[1]) =>
  getDataDB(
    {
      pathOnDb: dbPath(['Notificaciones']),
      orderBy: 'Fecha',
      filter: compute(
        globalFormatter(
          {
            originData: now,
            originType: 'date',
            originTypeDetail: 'x',
            targetType: 'date',
            targetTypeDetail: 'DD-MM-YYYY',
            locale: 'spanish',
          },
          { success: [returnValue(result())], error: [returnValue()] },
        ),
      ),
      isRealTime: false,
    },
    callbacks,
  );

const LIST = 'func_qGj9c18GhCzkzv4A9EcRav';
const PLUS_ONE = 'func_byLDkSAqJwBRH48vNxFUkZ';
const views = out(LIST, '0.Visualizaciones');

const COUNT = recordId('count a view');
const countView = withId(
  COUNT,
  setDataDB(
    {
      updates: update([['Notificaciones', out(LIST, '0.id')]], {
        Visualizaciones: compute(
          withId(PLUS_ONE, arithmetic({ a: views, b: '1', operator: '+' }), 'visualizaciones + 1'),
          withId('func_siYELzt9wGq5jZpheL3FSS', returnValue(out(PLUS_ONE))),
        ),
      }),
    },
    { sucessProcess: [closeLoader()], errorProcess: [closeLoader()] },
  ),
);

export const bodies: Bodies = {
  noticeRead: [
    openLoader(),
    readToday({
      successProcess: [
        withId(
          LIST,
          globalFormatter({
            originData: result(),
            originType: 'object',
            targetType: 'arrayWithId',
          }),
        ),
        // leaves the count as it is if the stored value is not a number
        ifEmpty(views, [countView], [when(views, '>=', 0, [run(COUNT)], [closeLoader()])]),
      ],
      onNoData: [closeLoader()],
      errorProcess: [closeLoader()],
      onEnd: [closeLoader()],
    }),
  ],
};

const { empty, failed, item: row, list, text, title } = controls.notices;

export const showNotices = readForPage(
  { waiting: list, failed },
  readToday({
    successProcess: [
      hide(empty),
      fillList(
        result(),
        {
          page: pages.notices,
          list,
          controls: {
            [title]: { props: { text: item('Titulo') } },
            [text]: { props: { text: item('Mensaje') } },
            [row]: {
              events: [
                on(
                  'onPress',
                  call(processes.noticeRead),
                  sendAlert({ title: item('Titulo'), subtitle: item('Mensaje') }),
                ),
              ],
            },
          },
        },
        [show(list)],
      ),
    ],
    onNoData: [hide(list), show(empty)],
  }),
);
