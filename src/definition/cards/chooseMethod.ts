import { setUserCustomData } from '../builtInFunctions';
import { call, input, object, runCallback, withId, type Steps, type Value } from '../dsl';
import { processes, type Bodies } from '../processes';
import { endWithAlert, openLoader, TRY_AGAIN } from '../steps';

/** The payment method for the next order. */
type Method = Partial<Record<'brand' | 'id pago' | 'last4', Value>>;

export const NOT_CHOSEN = 'No se pudo actualizar el método de pago';

/**
 * Changes the payment method. If this fails, shows `failure` instead of the process's own error,
 * which contains internal names.
 */
export const setMethod = (method: Method, failure: string, then: Steps) =>
  call(processes.setPaymentMethod, method, {
    Error: [endWithAlert(failure, TRY_AGAIN)],
    Exito: then,
  });

const withoutCard = (method: string, then: Steps) =>
  setMethod({ brand: method, 'id pago': method }, 'Error al actualizar método de pago', then);

export const payInCash = (then: Steps) => withoutCard('efectivo', then);
export const payByTerminal = (then: Steps) => withoutCard('terminal', then);

export const bodies: Bodies = {
  setPaymentMethod: [
    openLoader(),
    // if the new method is not a card, `last4` is undefined, which deletes the stored value
    setUserCustomData(
      {
        values: object({
          'pago default': input('id pago'),
          brand: input('brand'),
          last4: input('last4'),
        }),
      },
      {
        then: [runCallback('Exito', 'Método de pago actualizado')],
        error: [
          withId(
            'func_sbBxDFnEJMKsrCg1v5J9wB',
            runCallback('Error', 'No se pudo agregar  brand custom data'),
          ),
        ],
        notLoggedIn: [
          withId('func_5bLNowRCuYDebKEuvctbJV', runCallback('Error', 'Usuario no logueado')),
        ],
      },
    ),
  ],
};
