import {
  answer,
  as,
  call,
  compute,
  control,
  custom,
  dbPath,
  give,
  given,
  input,
  last,
  memberEmail,
  memberName,
  memberPhone,
  now,
  out,
  result,
  run,
  update,
  userId,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { arithmetic, getDataDB, globalFormatter, setDataDB } from '../kinds';
import { processes, type Bodies } from '../processes';
import { ifEmpty, set, tell, tellBriefly, when } from '../steps';

const typedCode = control(controls.confirmation.coupon, 'value');

const forget: Steps = [set('cupon', ''), set('aplicoCupon', false)];

const validate = given(
  'u3ec9GaWckfRytnVUBbzq3',
  call(
    processes.validateCoupon,
    { cupon: out('code'), subtotal: input('Subtotal'), sucursal: custom('sucursal') },
    {
      onValid: [
        given('func_rHfs485BsQDjtSpoS4WbKt', set('cupon', out('u3ec9GaWckfRytnVUBbzq3'))),
        set('aplicoCupon', true),
        given(
          'dxSxKSGKRubdpwAui2nQMH',
          arithmetic({ a: out('u3ec9GaWckfRytnVUBbzq3', 'descuentoEnvio'), b: 100, operator: '/' }),
          'descuentoPorcentaje',
        ),
        tellBriefly('Cupón aplicado'),
      ],
      onInvalid: [...forget, tellBriefly(result())],
      onError: [...forget, tell('Error', result())],
    },
  ),
);

export const handlers: Steps = [
  given(
    '2oY76MGTrNDHhY4TMzch3j',
    ifEmpty(
      typedCode,
      [given('tfhFCHSKP8nCjHHazpvyaB', tellBriefly('Ingresa un cupón'))],
      [
        as(
          'code',
          globalFormatter({
            originData: typedCode,
            originType: 'string',
            originTypeDetail: ' ',
            targetType: 'replaceAll',
            targetTypeDetail: '',
          }),
        ),
        ifEmpty(out('code'), [run('tfhFCHSKP8nCjHHazpvyaB')], [validate]),
      ],
    ),
  ),
];

// ---------- checking a code

const refuse = (message: string): Steps => [answer('onInvalid', message)];
const readFailed: Steps = [answer('onError', result())];
const coupon = (member: string) => out('coupon', member);
const isValid: Steps = [answer('onValid', out('coupon'))];

const checkRedemptions = getDataDB(
  { pathOnDb: dbPath(['Cupones', input('cupon')], ['CuponesCanjeados', userId]) },
  {
    onNoData: isValid,
    errorProcess: readFailed,
    successProcess: [
      when(
        result('vecesCanjeadas'),
        '<',
        coupon('cantidadDeCanjesPorUsuario'),
        isValid,
        refuse('Ya superaste el límite de canje de este cupón'),
      ),
    ],
  },
);

/** Coupons that name no branch are good in all of them. */
const branchOfCoupon = compute(
  ifEmpty(coupon('sucursal'), [give(input('sucursal'))], [give(coupon('sucursal'))]),
);

/** Each test runs when the one before it has passed. */
const tests: [a: Value, operator: '>=' | '==', b: Value, refusal: string][] = [
  [coupon('cantidadDeCanjesTotal'), '>=', '0', 'Este cupón ya no está disponible'],
  [
    input('subtotal'),
    '>=',
    coupon('minimoDeCompra'),
    'Tu compra no alcanza el mínimo de este cupón',
  ],
  [now, '>=', coupon('fechaInicio'), 'Este cupón aún no es válido'],
  [coupon('fechaFin'), '>=', now, 'Él cupón ha expirado'],
  [branchOfCoupon, '==', input('sucursal'), 'Este cupón no es válido en tu sucursal'],
];

const passAll = tests.reduceRight<Steps>(
  (next, [a, operator, b, refusal]) => [when(a, operator, b, next, refuse(refusal))],
  [checkRedemptions],
);

// ---------- redeeming

const redemption = [
  ['Cupones', input('dataCupon', 'nombre')],
  ['CuponesCanjeados', userId],
] as const;

/** Counts one more; the order does not wait for it. */
const countRedemption: Steps = [
  arithmetic({ a: result('vecesCanjeadas'), b: 1, operator: '+' }),
  setDataDB(
    {
      updates: update(redemption, {
        email: memberEmail,
        nombre: memberName,
        phone: memberPhone,
        vecesCanjeadas: last(),
      }),
    },
    { onEnd: [answer('onSuccess')] },
  ),
];

export const bodies: Bodies = {
  validateCoupon: [
    as(
      'coupon',
      getDataDB(
        // who redeemed it stands under a capital letter, before all that the check needs
        { pathOnDb: dbPath(['Cupones', input('cupon')]), orderBy: '$key', startAt: 'a' },
        {
          successProcess: passAll,
          onNoData: refuse('Este cupón no existe'),
          errorProcess: readFailed,
        },
      ),
    ),
  ],

  redeemCoupon: [
    getDataDB(
      { pathOnDb: dbPath(...redemption) },
      { onEnd: countRedemption, errorProcess: [answer('onSuccess')] },
    ),
  ],
};
