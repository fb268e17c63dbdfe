import { addressOf, buildSettings } from '@/shell/buildSettings';

import { concat, globalFormatter, setDataDB } from '../builtInFunctions';
import {
  as,
  input,
  last,
  now,
  object,
  out,
  result,
  runCallback,
  template,
  update,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import type { Bodies } from '../processes';
import { templateEmail } from '../services/templateEmail';
import { buildRecord, buildText, httpGet, runScript } from '../steps';

const fail = (response: Value): Steps => [
  buildRecord({ response, status: '400' }),
  runCallback('onError', last()),
];

const cardholder = (member: string) => input('dataTarjetahabiente', member);

export const storedResponse = buildRecord({
  response: 'Tarjetahabiente guardado en firebase con éxito',
  status: '200',
});
export const notStoredResponse = buildRecord({
  response: 'Error al guardar el tarjetahabiente',
  status: '400',
});

export const bodies: Bodies = {
  saveClubMember: [
    as(
      'today',
      globalFormatter(
        {
          originData: now,
          originType: 'date',
          originTypeDetail: 'x',
          targetType: 'date',
          targetTypeDetail: 'YYYY-MM-DD',
          locale: 'english',
        },
        {
          success: [
            as(
              'byBranch',
              buildText(
                template('${division}${timestamp}', {
                  division: cardholder('division'),
                  timestamp: now,
                }),
              ),
            ),
            as(
              'byMember',
              buildText(
                template('${userID}${timestamp}', { userID: cardholder('userID'), timestamp: now }),
              ),
            ),
            runScript('return encodeURIComponent(args.userID);', { userID: cardholder('userID') }),
            concat({ value1: `${addressOf(buildSettings.services.clubCard)}/`, value2: last() }),
            httpGet(last(), { then: [storeCardholder()], error: fail(failedRequest()) }),
          ],
          error: fail(result()),
        },
      ),
    ),
  ],

  sendClubFolio: [
    buildRecord({
      name: input('name'),
      folio: input('folio'),
      cardFormat: input('cardFormat'),
    }),
    templateEmail.send(
      {
        Asunto: 'Folio preregistro tarjeta club',
        'Email Enviador': buildSettings.senderEmail,
        'Nombre Enviador': input('senderName'),
        'Email Receptor': input('email'),
        'Nombre Receptor': input('name'),
        TemplateID: input('templateID'),
        TemplateLanguage: true,
        Variables: last(),
      },
      {
        success: [
          buildRecord({ folio: input('folio'), status: '200', reponse: result('data') }),
          runCallback('onSuccess', last()),
        ],
        error: [
          buildRecord({ status: '400', reponse: 'Error al enviar email API Mailjet' }),
          runCallback('onError', last()),
        ],
      },
    ),
  ],
};

function storeCardholder() {
  return setDataDB(
    {
      updates: update([['Tarjetahabientes', cardholder('userID')]], {
        Datos: input('dataTarjetahabiente'),
        'Fecha verificacion': out('today'),
        INDEX_Division: out('byBranch'),
        INDEX_Usuario: out('byMember'),
      }),
    },
    {
      sucessProcess: [
        withId('func_dfAwgRtpofyWfVJv88NRqz', storedResponse),
        runCallback('onSuccess', last()),
      ],
      errorProcess: [
        withId('func_aRvSRzKg3jRw3Xo4DsaWmU', notStoredResponse),
        runCallback('onError', last()),
      ],
    },
  );
}

/** Copies the useful fields of the response, which as a whole cannot be serialised. */
function failedRequest() {
  return object({
    status: result('status'),
    headers: result('headers'),
    data: result('data'),
  });
}
