import { answer, call, given, input, object, type Steps, type Value } from '../author';
import { setUserCustomData } from '../kinds';
import { processes, type Bodies } from '../processes';
import { openLoader, tell, TRY_AGAIN } from '../steps';

/** What pays the next order. */
type Method = Partial<Record<'brand' | 'id pago' | 'last4', Value>>;

export const NOT_CHOSEN = 'No se pudo actualizar el método de pago';

/** What the process answers names values that mean nothing to the shopper. */
export const setMethod = (method: Method, failure: string, then: Steps) =>
  call(processes.setPaymentMethod, method, { Error: [tell(failure, TRY_AGAIN)], Exito: then });

const withoutCard = (method: string, then: Steps) =>
  setMethod({ brand: method, 'id pago': method }, 'Error al actualizar método de pago', then);

export const payInCash = (then: Steps) => withoutCard('efectivo', then);
export const payByTerminal = (then: Steps) => withoutCard('terminal', then);

export const bodies: Bodies = {
  setPaymentMethod: [
    openLoader(),
    // of cash and terminal `last4` is empty, which takes it away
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
