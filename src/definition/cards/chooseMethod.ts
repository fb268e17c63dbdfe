import { answer, call, given, input, object, type Steps, type Value } from '../author';
import { setUserCustomData } from '../kinds';
import { processes, type Bodies } from '../processes';
import { openLoader, tell, TRY_AGAIN } from '../steps';

/** The payment method for the next order. */
type Method = Partial<Record<'brand' | 'id pago' | 'last4', Value>>;

export const NOT_CHOSEN = 'No se pudo actualizar el método de pago';

/** Shows `failure` to the shopper, because the process's own error names internal fields. */
export const setMethod = (method: Method, failure: string, then: Steps) =>
  call(processes.setPaymentMethod, method, { Error: [tell(failure, TRY_AGAIN)], Exito: then });

const withoutCard = (method: string, then: Steps) =>
  setMethod({ brand: method, 'id pago': method }, 'Error al actualizar método de pago', then);

export const payInCash = (then: Steps) => withoutCard('efectivo', then);
export const payByTerminal = (then: Steps) => withoutCard('terminal', then);

export const bodies: Bodies = {
  setPaymentMethod: [
    openLoader(),
    // cash and terminal have no `last4`: this deletes the one of the previous card
    setUserCustomData(
      {
        values: object({
          'pago default': input('id pago'),
          brand: input('brand'),
          last4: input('last4'),
        }),
      },
      {
        then: [answer('Exito', 'Método de pago actualizado')],
        error: [
          given(
            'func_sbBxDFnEJMKsrCg1v5J9wB',
            answer('Error', 'No se pudo agregar  brand custom data'),
          ),
        ],
        notLoggedIn: [given('func_5bLNowRCuYDebKEuvctbJV', answer('Error', 'Usuario no logueado'))],
      },
    ),
  ],
};
