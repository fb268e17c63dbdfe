import { call, compute, dbPath, give, given, item, now, on, out, result, update } from '../author';
import { controls } from '../controlIds';
import { arithmetic, getDataDB, globalFormatter, sendAlert, setDataDB } from '../kinds';
import { pages } from '../pageIds';
import { readForPage } from '../pieces/pageData';
import { processes, type Bodies } from '../processes';
import { closeLoader, fillList, hide, openLoader, show } from '../steps';

/** Notices count for one day, by the calendar of the shopper's phone. */
const readToday = (lists: Parameters<typeof getDataDB>[1]) =>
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
          { success: [give(result())], error: [give()] },
        ),
      ),
      isRealTime: false,
    },
    lists,
  );

const LIST = 'func_qGj9c18GhCzkzv4A9EcRav';
const PLUS_ONE = 'func_byLDkSAqJwBRH48vNxFUkZ';

export const bodies: Bodies = {
  noticeRead: [
    openLoader(),
    readToday({
      successProcess: [
        given(
          LIST,
          globalFormatter({
            originData: result(),
            originType: 'object',
            targetType: 'arrayWithId',
          }),
        ),
        setDataDB(
          {
            updates: update([['Notificaciones', out(LIST, '0.id')]], {
              Visualizaciones: compute(
                given(
                  PLUS_ONE,
                  arithmetic({ a: out(LIST, '0.Visualizaciones'), b: '1', operator: '+' }),
                  'visualizaciones + 1',
                ),
                given('func_siYELzt9wGq5jZpheL3FSS', give(out(PLUS_ONE))),
              ),
            }),
          },
          {
            sucessProcess: [closeLoader()],
            errorProcess: [closeLoader()],
          },
        ),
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
