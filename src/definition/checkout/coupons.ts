import { arithmetic, getDataDB, globalFormatter, setDataDB } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  call,
  compute,
  control,
  dbPath,
  input,
  last,
  memberData,
  memberEmail,
  memberName,
  memberPhone,
  now,
  out,
  result,
  returnValue,
  run,
  runCallback,
  update,
  userId,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { endWithAlert, endWithToast, ifEmpty, inOrder, set, when, type Stage } from '../steps';

const typedCode = control(controls.confirmation.coupon, 'value');

const forget: Steps = [set('cupon', ''), set('aplicoCupon', false)];
const discount = out('u3ec9GaWckfRytnVUBbzq3', 'descuentoEnvio');

const askForCode = withId('tfhFCHSKP8nCjHHazpvyaB', endWithToast('Ingresa un cupón'));

export const applyCoupon = withId(
  '2oY76MGTrNDHhY4TMzch3j',
  ifEmpty(
    typedCode,
    [askForCode],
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
      ifEmpty(out('code'), [run(askForCode)], [validate()]),
    ],
  ),
);

export const handlers: Steps = [applyCoupon];

function validate() {
  return withId(
    'u3ec9GaWckfRytnVUBbzq3',
    call(
      processes.validateCoupon,
      { cupon: out('code'), subtotal: input('Subtotal'), sucursal: memberData('sucursal') },
      {
        onValid: [
          withId('func_rHfs485BsQDjtSpoS4WbKt', set('cupon', out('u3ec9GaWckfRytnVUBbzq3'))),
          set('aplicoCupon', true),
          // Coupons give no discount, so nothing reads this result. The step is only kept because
          // its id is known outside this project.
          when(discount, '>=', 0, [
            withId(
              'dxSxKSGKRubdpwAui2nQMH',
              arithmetic({ a: discount, b: 100, operator: '/' }),
              'descuentoPorcentaje',
            ),
          ]),
          endWithToast('Cupón aplicado'),
        ],
        onInvalid: [...forget, endWithToast(result())],
        onError: [...forget, endWithAlert('Error', result())],
      },
    ),
  );
}

// ---------- checking and redeeming a code

const refuse = (message: string): Steps => [runCallback('onInvalid', message)];
const readFailed: Steps = [runCallback('onError', result())];
const coupon = (member: string) => out('coupon', member);
const isValid: Steps = [runCallback('onValid', out('coupon'))];

const redemption = [
  ['Cupones', input('dataCupon', 'nombre')],
  ['CuponesCanjeados', userId],
] as const;

export const bodies: Bodies = {
  validateCoupon: inOrder(
    [
      isKnown,
      passes(coupon('cantidadDeCanjesTotal'), '>=', '0', 'Este cupón ya no está disponible'),
      passes(
        input('subtotal'),
        '>=',
        coupon('minimoDeCompra'),
        'Tu compra no alcanza el mínimo de este cupón',
      ),
      passes(now, '>=', coupon('fechaInicio'), 'Este cupón aún no es válido'),
      passes(coupon('fechaFin'), '>=', now, 'Él cupón ha expirado'),
      passes(branchOfCoupon(), '==', input('sucursal'), 'Este cupón no es válido en tu sucursal'),
    ],
    [checkRedemptions()],
  ),

  redeemCoupon: [
    getDataDB(
      { pathOnDb: dbPath(...redemption) },
      { onEnd: countRedemption(), errorProcess: [runCallback('onSuccess')] },
    ),
  ],
};

function isKnown(then: Steps): Steps {
  return [
    as(
      'coupon',
      getDataDB(
        // starts at "a" to leave out `CuponesCanjeados`, which members may not read
        { pathOnDb: dbPath(['Cupones', input('cupon')]), orderBy: '$key', startAt: 'a' },
        {
          successProcess: then,
          onNoData: refuse('Este cupón no existe'),
          errorProcess: readFailed,
        },
      ),
    ),
  ];
}

function passes(a: Value, operator: '>=' | '==', b: Value, refusal: string): Stage {
  return (then) => [when(a, operator, b, then, refuse(refusal))];
}

/** Coupons without a branch are valid in all branches. */
function branchOfCoupon() {
  return compute(
    ifEmpty(
      coupon('sucursal'),
      [returnValue(input('sucursal'))],
      [returnValue(coupon('sucursal'))],
    ),
  );
}

function checkRedemptions() {
  return getDataDB(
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
}

/** Counts one more use of the coupon. Ignores failures, as the order has already been placed. */
function countRedemption(): Steps {
  return [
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
      { onEnd: [runCallback('onSuccess')] },
    ),
  ];
}
