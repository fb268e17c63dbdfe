import type { Branch } from '../branches/branchRecord';
import { needAreas } from '../branches/deliveryArea';
import {
  arithmetic,
  getDataDB,
  getDistance,
  globalFormatter,
  setAppValue,
} from '../builtInFunctions';
import {
  appValue,
  call,
  dbPath,
  input,
  last,
  memberData,
  object,
  out,
  result,
  run,
  runCallback,
  template,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { processes, type Bodies } from '../processes';
import { ifEmpty, set, when } from '../steps';

const ROUTE = 'func_v4JAhTuCPVMuvsYMqJnqpv';
const RULE_PRICE = 'func_bd5t6PXEBVaCsizL9nnCYc';

/** Caches the last route with its two ends, because each change of the cart needs it again. */
const LAST_ROUTE = 'ruta de envio';
const ends = template('${branch} ${latitude} ${longitude}', {
  branch: input('Negocio id'),
  latitude: memberData('latitude'),
  longitude: memberData('longitude'),
});
/** The route for this call of `shippingCost`. Another call may replace `LAST_ROUTE` meanwhile. */
const OWN_ROUTE = 'ruta';
const route = (member: 'kilometers' | 'meters') => input(OWN_ROUTE, member);

const cost = (charge: Value): Steps => [runCallback('Costo', charge)];
const refuse = (message: Value): Steps => [runCallback('onError', message)];
const unknown = refuse('No pudimos calcular el envío a tu dirección');

const branch = (member: keyof Branch) => result(member);

export const bodies: Bodies = {
  shippingCost: [
    when(memberData('recogerTienda'), '==', true, cost('0'), [
      ifEmpty(memberData('latitude'), refuse('Debes agregar una dirección'), [
        ifEmpty(input('Negocio id'), cost('0'), [needAreas(price(), unknown)]),
      ]),
    ]),
  ],

  shippingRule: [
    withId(
      'func_5NAjTrv7SDJJgpzhTzA3FZ',
      when(
        input('Cantidad'),
        '>=',
        200,
        [
          withId(
            'func_izSU8AcvJbkaR9A8JGSNUJ',
            when(
              input('Cantidad'),
              '<=',
              500,
              [runCallback('onPrecio', '45')],
              [runCallback('onPrecio', '35')],
            ),
            '<= 500',
          ),
        ],
        [withId('func_wajV6ECy4jb1osKk2pTtdC', runCallback('onPrecio', '55'))],
      ),
      '>= 200',
    ),
  ],
};

function price() {
  return withId(
    recordId('price of a delivery'),
    when(
      appValue(LAST_ROUTE, 'ends'),
      '==',
      ends,
      [set(OWN_ROUTE, appValue(LAST_ROUTE, 'route')), run(RULE_PRICE)],
      [readBranch()],
    ),
  );
}

function readBranch() {
  return getDataDB(
    { pathOnDb: dbPath(['Tiendas', input('Negocio id')]) },
    {
      successProcess: [measureRoute()],
      onNoData: refuse('Sucursal no encontrada'),
      errorProcess: refuse('Inténtelo nuevamente'),
    },
  );
}

function measureRoute() {
  return withId(
    ROUTE,
    getDistance(
      {
        mode: 'route',
        latitudeOrigin: branch('latitude'),
        longitudeOrigin: branch('longitude'),
        latitudeDestination: memberData('latitude'),
        longitudeDestination: memberData('longitude'),
      },
      {
        success: [
          setAppValue({ key: LAST_ROUTE, value: object({ ends, route: result() }) }),
          set(OWN_ROUTE, result()),
          withId(
            RULE_PRICE,
            call(
              processes.shippingRule,
              { Cantidad: input('Subtotal') },
              { onPrecio: [byRoute()] },
            ),
          ),
        ],
        error: unknown,
      },
    ),
  );
}

function byRoute() {
  return when(
    route('meters'),
    '<=',
    300,
    [inReach('5pVs5EdQT7pnmdvJpEF4xb', '10')],
    [
      when(
        route('kilometers'),
        '<=',
        5,
        [inReach('func_kW1WYWMTguJQ4o555q73UA', out(RULE_PRICE))],
        [farAway()],
      ),
    ],
  );
}

function inReach(id: string, usual: Value) {
  return checkArea(id, [fromMinimumOn(cost(usual))], cost(usual));
}

function farAway() {
  return checkArea(
    'func_x1pBRmjFPAMdntWcEMeAcz',
    [
      withId(
        'func_bVfXHMXsrpFjdiCKGE7MHp',
        fromMinimumOn(
          byDistance({
            beyond: 'func_mRoWfAky5Wptk6FojQy23P',
            times: 'func_brWqpoMydAHrp7sBXXvcPs',
            sum: 'func_szBfkKrhh92dcp54DsGWtH',
            round: 'func_cqs1NmaRuY9FSkHPwprRij',
            answer: 'func_qbK3Mw1jUrW2Kk4KSU93w5',
          }),
        ),
      ),
    ],
    byDistance({
      beyond: 'func_nkGMwwGiiKzUnbKa5RnQdV',
      times: 'func_pXCmJUfrQhxf6rvDbyUcJW',
      sum: 'func_b1sUU1nBVCf7fosCuefV2F',
      round: 'func_cn77dMveorXAUHJGJj9UAY',
      answer: 'func_oY3p7ewp2LzWtTh3QeVJb8',
    }),
  );
}

type DistanceIds = Record<'beyond' | 'times' | 'sum' | 'round' | 'answer', string>;

/** Adds ten pesos for each kilometre after the fifth to the price of `shippingRule`. */
function byDistance(ids: DistanceIds): Steps {
  return [
    withId(ids.beyond, arithmetic({ a: route('kilometers'), b: 5, operator: '-' })),
    withId(ids.times, arithmetic({ a: last(), b: 10, operator: '*' }), 'kilometers*tarifa'),
    withId(ids.sum, arithmetic({ a: last(), b: out(RULE_PRICE), operator: '+' }), 'ce'),
    withId(
      ids.round,
      globalFormatter({ originData: last(), originType: 'number', targetType: 'round' }),
    ),
    withId(ids.answer, runCallback('Costo', last())),
  ];
}

function checkArea(id: string, inside: Steps, outside: Steps) {
  return withId(
    id,
    call(
      processes.checkArea,
      {
        latitude: memberData('latitude'),
        longitude: memberData('longitude'),
        polygons: appValue('polygons'),
      },
      { onInsidePolygons: inside, onOutsidePolygons: outside },
    ),
  );
}

/**
 * Inside a delivery area, the delivery cost is fixed if the subtotal reaches the area's minimum
 * purchase, which `checkArea` returns as `result()`.
 */
function fromMinimumOn(below: Steps) {
  return when(input('Subtotal'), '>=', result(), cost('50'), below);
}
