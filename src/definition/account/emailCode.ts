import {
  answer,
  as,
  dbPath,
  given,
  input,
  last,
  now,
  object,
  out,
  result,
  update,
  type Steps,
} from '../author';
import { arithmetic, deleteDataDB, getDataDB, randomNumber, setDataDB, uuidV1 } from '../kinds';
import type { Bodies } from '../processes';
import { templateEmail } from '../services/templateEmail';
import { buildRecord, when } from '../steps';

/** How long a code counts, in milliseconds. */
const VALIDITY = '600000';
const REQUESTS = 'verificacionEmail';

const KEY = '84KNMfGTtmctpx9y3UJVE';
const CODE = 'mYSdZVcWPwJ9ziBoLMtLBC';
const REQUEST = 'qTzzbnKaeP9yPJzfne4VhX';

const fail: Steps = [buildRecord({ status: '400', reponse: result() }), answer('onError', last())];

const sendMail = templateEmail.send(
  {
    Asunto: input('subject'),
    'Email Enviador': input('senderEmail'),
    'Nombre Enviador': input('senderName'),
    'Email Receptor': input('toEmail'),
    'Nombre Receptor': input('toName'),
    TemplateID: input('templateID'),
    TemplateLanguage: true,
    Variables: object({ codigo: out(CODE) }),
  },
  {
    success: [
      buildRecord({ databaseIdentifier: out(KEY), status: '200', reponse: result() }),
      answer('onSuccess', last()),
    ],
    error: fail,
  },
);

const storeRequest = setDataDB(
  {
    updates: update([[REQUESTS, out(KEY)]], {
      codigo: out(CODE),
      email: input('toEmail'),
      fechaSolicitud: now,
      fechaVerificacion: now,
      vigencia: out('validUntil'),
    }),
  },
  { sucessProcess: [sendMail], errorProcess: fail },
);

const refused: Steps = [
  // never the code itself: whoever guesses wrong must not learn it
  given(
    'func_8VMXwNRoAzzuRkqDECcGCr',
    buildRecord({
      response: object({
        email: out(REQUEST, 'email'),
        fechaSolicitud: out(REQUEST, 'fechaSolicitud'),
        fechaVerificacion: out(REQUEST, 'fechaVerificacion'),
        vigencia: out(REQUEST, 'vigencia'),
      }),
      status: '204',
    }),
  ),
  given('5bNWNZWmhsk573Vzass6nu', answer('onError', last())),
];

/** A code works once. */
const accept = deleteDataDB(
  { updates: dbPath([REQUESTS, input('databaseIdentifier')]) },
  {
    sucessProcess: [
      given(
        'func_6Vit3S3krRjwqxtxqrCxfi',
        buildRecord({ response: 'Código verificado exitosamente', status: '200' }),
      ),
      given('dA33MV1VUjdg2C7GLWeDnY', answer('onSuccess', last())),
    ],
    errorProcess: refused,
  },
);

export const bodies: Bodies = {
  sendEmailCode: [
    given(KEY, uuidV1()),
    as('validUntil', arithmetic({ a: now, b: VALIDITY, operator: '+' })),
    given(
      CODE,
      randomNumber(
        { min: '100000', max: '999999' },
        {
          success: [storeRequest],
          onError: [
            given(
              'func_c8TSCgKCUR3RAvTWkjfaQd',
              buildRecord({ status: '400', reponse: out(CODE) }),
            ),
            given('func_cfFCFRtUiNVAt8V2ZuTkB2', answer('onError', last())),
          ],
        },
      ),
    ),
  ],
  checkEmailCode: [
    given(
      REQUEST,
      getDataDB(
        { pathOnDb: dbPath([REQUESTS, input('databaseIdentifier')]) },
        {
          successProcess: [
            when(
              out(REQUEST, 'codigo'),
              '==',
              input('code'),
              [
                when(
                  out(REQUEST, 'email'),
                  '==',
                  input('email'),
                  [when(now, '<=', out(REQUEST, 'vigencia'), [accept], refused)],
                  refused,
                ),
              ],
              refused,
            ),
          ],
          onNoData: refused,
          errorProcess: refused,
        },
      ),
    ),
  ],
};
