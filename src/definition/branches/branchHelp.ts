import { concat, getDataDB, openURL } from '../builtInFunctions';
import {
  as,
  dbPath,
  input,
  last,
  memberData,
  object,
  out,
  result,
  withId,
  type Step,
} from '../dsl';
import { askToTryAgain, closeLoader, runScript, toast } from '../steps';

interface HelpIds {
  read: string;
  noPhone: string;
  greeting: string;
  close: string;
  link: string;
  open: string;
  phone?: string;
  message?: string;
}

/** Opens a WhatsApp chat with the chosen branch. The first message contains the order number. */
export const askBranch = (ids: HelpIds, greeting: string, ...more: Step[]) =>
  withId(
    ids.read,
    getDataDB(
      { pathOnDb: dbPath(['Tiendas', memberData('sucursal')], ['telefono']) },
      {
        onNoData: [
          withId(ids.noPhone, closeLoader()),
          toast('Tu sucursal no tiene teléfono de ayuda'),
        ],
        errorProcess: [askToTryAgain],
        successProcess: [
          withId(
            ids.greeting,
            concat({ value1: greeting, value2: input('Folio') }),
            'Mensaje ayuda',
          ),
          ...more,
          withId(ids.close, closeLoader()),
          as(
            'phone',
            withId(
              ids.phone,
              runScript("return String(args.phone).replace(/\\D/g, '');", { phone: result() }),
            ),
          ),
          // encodes the message, because a "#" in the greeting would cut off the order number
          as(
            'message',
            withId(
              ids.message,
              runScript('return encodeURIComponent(args.message);', {
                message: out(ids.greeting),
              }),
            ),
          ),
          withId(
            ids.link,
            concat({
              value1: 'https://wa.me/',
              value2: out('phone'),
              value3: '?text=',
              valueDynamic: object({ value1: out('message') }),
            }),
            'web whatsapp',
          ),
          withId(ids.open, openURL({ url: last() })),
        ],
      },
    ),
  );

export const askForHelp = askBranch(
  {
    read: 'func_r5KhW6Pd34u5a46JAUEuGv',
    noPhone: 'func_ajTrWt8GoqyZm1yYEjAM27',
    greeting: 'func_foRSQhRXo3o19f3Rts8mms',
    close: 'func_wK5p3RRDPfFSwno2frh6LK',
    link: 'func_6kHoVn9aSJhjujeDZdVw8K',
    open: 'func_kFQmkuS1LbM9rNWfxsX1vn',
    phone: 'jSbbD1qeLQiPsWe7rh1WVF',
    message: 'mc3myATh7LX1U7oKwi2Tr9',
  },
  'Hola, necesito ayuda con mi pedido con folio ',
);
