import { getDataDB, iterateChildren, sendAlert, setAppValue, setDataDB } from '../builtInFunctions';
import { isSame } from '../components/choice';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  control,
  currentPage,
  dbPath,
  input,
  literal,
  out,
  result,
  run,
  update,
  userId,
  withId,
  type Steps,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  askToTryAgain,
  endWithToast,
  hide,
  ifEmpty,
  modify,
  openLoader,
  push,
  replace,
  runScript,
  set,
  show,
  when,
} from '../steps';

const { comment, driver, driverBox, stars } = controls.rating;

// ---------- asking for a rating

const DUE = 'due ratings';
const NEXT = recordId('next due rating');
/** Value of the running process: the ids of the unrated orders that it has already checked. */
const PASSED = 'sin pedido';
const STARTED_ON = 'pagina inicial';
const ASKED = 'calificacion solicitada';

/** Asks only once per start of the app, not each time the home page opens. */
export const askForRatingOnce: Steps = [
  ifEmpty(appValue(ASKED), [
    setAppValue({ key: ASKED, value: true }),
    call(processes.askForRating),
  ]),
];
/** Makes the home page search again for an order to rate when it next opens. */
const searchLater: Steps = [setAppValue({ key: ASKED, value: false })];

const openFirstPending: Steps = [
  set(STARTED_ON, currentPage),
  as(
    DUE,
    getDataDB(
      { pathOnDb: dbPath(['Calificaciones pendientes']), orderBy: 'Cliente', filter: userId },
      { successProcess: [askForNext()], errorProcess: searchLater },
    ),
  ),
];

/**
 * Goes through the member's unrated orders, and opens the rating page for the first completed one.
 */
function askForNext() {
  const order = out(NEXT, 'order');
  return withId(
    NEXT,
    runScript(
      `const { due, passed = [] } = args;
const order = Object.keys(due).find((id) => !passed.includes(id));
if (order) corvane.fn.callCallback('ask', { order, passed: [...passed, order] });`,
      { due: out(DUE), passed: input(PASSED) },
      {
        ask: [
          set(PASSED, result('passed')),
          getDataDB(
            { pathOnDb: dbPath(['Pedidos Completados', order]) },
            {
              successProcess: ifStillThere([push(pages.rating, { 'order id': order })]),
              onNoData: ifStillThere([run(NEXT)]),
              errorProcess: ifRefused(ifStillThere([run(NEXT)])),
            },
          ),
        ],
      },
    ),
  );
}

/** Ends the search if the shopper has opened another page, which the rating page would cover. */
function ifStillThere(steps: Steps): Steps {
  return [
    runScript(
      `const isThere = (args.shown || {}).id === args.start;
corvane.fn.callCallback(isThere ? 'there' : 'gone');`,
      { shown: currentPage, start: input(STARTED_ON, 'id') },
      { there: steps, gone: searchLater },
    ),
  ];
}

/**
 * Continues with the next order if the database has refused to return this one. Ends the search if
 * the connection is lost, because each further read would show an error.
 */
function ifRefused(steps: Steps): Steps {
  return [
    runScript(
      "corvane.fn.callCallback(/permission/i.test(args.failure) ? 'refused' : 'lost');",
      { failure: result() },
      { refused: steps, lost: searchLater },
    ),
  ];
}

// ---------- the stars

const fillStars = (id: string, count: string) =>
  withId(id, call(processes.fillStars, { Contenedor: control(stars), Valor: count }));

/** The steps for a press on each star, from the first to the fifth. */
export const chooseStars: Steps[] = [
  [
    withId('func_qstrpBpZ3Lnk7bywqLS3v6', set('calificacion', '1')),
    fillStars('func_kUwvST3PnEErG8rV5rAosr', '1'),
  ],
  [
    withId('func_fqEehcfLpij9P1wi9qnFoE', set('calificacion', '2')),
    fillStars('func_kRV5UeuEYq4nHngEfajeXk', '2'),
  ],
  [set('calificacion', '3'), fillStars('func_qvTGFBmRh28LBAZsF7GGVa', '3')],
  [
    withId('func_bN1tqNwUQJTivAXEKjwt6g', set('calificacion', '4')),
    fillStars('func_hsZHPkG2BjjUSj5oTu6Xjv', '4'),
  ],
  [
    withId('func_463mjYfXgLJLoCiyHB7g3G', set('calificacion', '5')),
    fillStars('func_6E7gDbh3v8biX5vRDEhUWo', '5'),
  ],
];

const child = out('func_eCiYJmQNKc4kccCKvJeMhy');

export const bodies: Bodies = {
  askForRating: openFirstPending,
  pendingRatings: openFirstPending,

  fillStars: [
    withId(
      'func_eCiYJmQNKc4kccCKvJeMhy',
      iterateChildren(
        { parent: input('Contenedor'), tags: literal(['icon']) },
        {
          onIteration: [
            modify(child, 'isChosen', isSame(result('name'), input('Valor'))),
            withId(
              'func_8yrTrKemNqhCfEEfspdbyk',
              when(
                result('name'),
                '<=',
                input('Valor'),
                [withId('func_rF4K54Qpmwzecxnc8p8eMm', modify(child, 'src.name', 'star'))],
                [withId('func_2bs2iYzKJCFiGuKq4cXXfY', modify(child, 'src.name', 'star_border'))],
              ),
            ),
          ],
        },
      ),
    ),
  ],
};

// ---------- the rating page

export const openRating: Steps = [
  withId('func_eFaCDLn7Di2qZhqeqbK4au', set('calificacion', false)),
  fillStars('func_6ctiEEnaJSzFq8QvV7XGFq', '0'),
  modify(comment, 'value', ''),
  hide(driverBox),
  getDataDB(
    { pathOnDb: dbPath(['Pedidos Completados', input('order id')], ['Repartidor nombre']) },
    { successProcess: [modify(driver, 'text', result()), show(driverBox)] },
  ),
];

export const sendRating: Steps = [
  ifEmpty(
    input('calificacion'),
    [sendAlert({ subtitle: 'Debes agregar una calificación' })],
    [openLoader(), saveRating()],
  ),
];

/** Stores the rating, and only then removes the order from those to be rated. */
function saveRating() {
  return setDataDB(
    {
      updates: update([['Pedidos Completados', input('order id')]], {
        'Cliente calificacion': input('calificacion'),
        'Cliente comentarios': control(comment, 'value'),
      }),
    },
    {
      errorProcess: [askToTryAgain],
      sucessProcess: [
        setDataDB(
          {
            updates: update([['Calificaciones pendientes', input('order id')]], { Cliente: false }),
          },
          {
            errorProcess: [askToTryAgain],
            sucessProcess: [
              modify(comment, 'value', ''),
              replace(pages.home, { reload: true }),
              endWithToast('Gracias por tu calificación'),
            ],
          },
        ),
      ],
    },
  );
}
