import {
  app,
  compute,
  dbPath,
  give,
  given,
  last,
  newUuid,
  now,
  object,
  out,
  put,
  result,
  run,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { recordId } from '../ids';
import { deleteDataLocal, getDataLocal, setAppValue, setDataLocal, setTimeOut } from '../kinds';
import { ifEmpty, runScript, when } from '../steps';

/** The order that is being placed: all tabs of a browser see whose it is, and its last sign of life. */
export const UNDER_WAY = 'pedido en curso';
const place = dbPath([UNDER_WAY]);

/** The attempt of this tab: a second press of the button does nothing. */
const own = app(UNDER_WAY);
const setOwn = (value: Value) => setAppValue({ key: UNDER_WAY, value });
const TAKEN = 'en otra ventana';
export const ORDERED_ELSEWHERE = 'Seguiste con tu pedido en otra ventana: lo ves en Mis pedidos';

/** In seconds. A sign comes every second, from a hidden tab every other. */
const LONGEST_SILENCE = 3;

// ---------- the tab that places the order

const OWN_SIGN = 'señal del pedido';
/**
 * Browsers put hidden tabs to sleep. One that wakes up hears only now what the others have done, and
 * must not act before: gives how many seconds it has to wait.
 */
const timeToWakeUp = (seconds: number) =>
  compute(
    runScript(`return args.now - args.sign > ${LONGEST_SILENCE}000 ? ${seconds} : 0;`, {
      now,
      sign: app(OWN_SIGN),
    }),
    give(last()),
  );

const SIGN = recordId('sign of life of an order');
const goOn = given(
  recordId('next sign of life of an order'),
  getDataLocal(
    { pathOnLS: place },
    {
      successProcess: [when(result('intento'), '==', own, [run(SIGN)], [setOwn(TAKEN)])],
      onNoData: [setOwn(TAKEN)],
    },
  ),
);
const giveSigns = given(
  SIGN,
  setDataLocal(
    { updates: put(UNDER_WAY, object({ intento: own, visto: now })) },
    {
      successProcess: [
        setAppValue({ key: OWN_SIGN, value: now }),
        setTimeOut(
          { delay: 1 },
          {
            onDone: [
              ifEmpty(
                own,
                [],
                [
                  when(
                    timeToWakeUp(1),
                    '==',
                    0,
                    [goOn],
                    [setTimeOut({ delay: 1 }, { onDone: [goOn] })],
                  ),
                ],
              ),
            ],
          },
        ),
      ],
    },
  ),
);

/** Before money is taken and before the order is written. */
export const unlessTaken = (then: Steps, taken: Steps) =>
  setTimeOut({ delay: timeToWakeUp(3) }, { onDone: [when(own, '==', TAKEN, taken, then)] });

// ---------- any other

const SIGN_OF_OTHER = recordId('sign of life of another tab');
const IS_SILENT = `
const silence = Math.abs(args.now - args.sign);
corvane.fn.callCallback(silence < ${LONGEST_SILENCE}000 ? 'unsure' : 'silent');`;

/**
 * Nothing happens while this tab is at it already; `elsewhere` runs while another one is. A tab that
 * was closed or loaded anew gives no more signs, and keeps nobody from ordering.
 */
export function begin(atPress: Steps, order: Step, elsewhere: Steps) {
  const free = [giveSigns, order];
  const read = (successProcess: Steps) =>
    getDataLocal({ pathOnLS: place }, { successProcess, onNoData: free, errorProcess: free });
  const isAlive = when(
    result('visto'),
    '!=',
    out(SIGN_OF_OTHER, 'visto'),
    [setOwn(false), ...elsewhere],
    free,
  );
  return ifEmpty(own, [
    setOwn(newUuid),
    ...atPress,
    given(
      SIGN_OF_OTHER,
      read([
        runScript(
          IS_SILENT,
          { now, sign: result('visto') },
          {
            silent: free,
            unsure: [setTimeOut({ delay: LONGEST_SILENCE }, { onDone: [read([isAlive])] })],
          },
        ),
      ]),
    ),
  ]);
}

const END = recordId('end of an order');
export const end = run(END);
export const handlers: Steps = [
  given(
    END,
    when(own, '==', TAKEN, [setOwn(false)], [deleteDataLocal({ updates: place }), setOwn(false)]),
  ),
];
