import {
  arithmetic,
  deleteDataDB,
  getDataDB,
  randomNumber,
  setDataDB,
  uuidV1,
} from '../builtInFunctions';
import {
  as,
  dbPath,
  input,
  last,
  now,
  object,
  out,
  result,
  runCallback,
  update,
  withId,
  type Steps,
} from '../dsl';
import type { Bodies } from '../processes';
import { templateEmail } from '../services/templateEmail';
import { buildRecord, inOrder, when } from '../steps';

/** How long a code is valid, in milliseconds. */
const VALIDITY = '600000';
const REQUESTS = 'verificacionEmail';

const KEY = '84KNMfGTtmctpx9y3UJVE';
const CODE = 'mYSdZVcWPwJ9ziBoLMtLBC';
const REQUEST = 'qTzzbnKaeP9yPJzfne4VhX';

const fail: Steps = [
  buildRecord({ status: '400', reponse: result() }),
  runCallback('onError', last()),
];

const refused: Steps = [
  // the response leaves out the right code, so that a wrong guess does not reveal it
  withId(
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
  withId('5bNWNZWmhsk573Vzass6nu', runCallback('onError', last())),
];

export const bodies: Bodies = {
  sendEmailCode: [
    withId(KEY, uuidV1()),
    as('validUntil', arithmetic({ a: now, b: VALIDITY, operator: '+' })),
    ...inOrder([drawCode, storeRequest], [sendMail()]),
  ],
  checkEmailCode: inOrder([isKnown, isSameCode, isSameAddress, isInTime], [accept()]),
};

function drawCode(then: Steps): Steps {
  return [
    withId(
      CODE,
      randomNumber(
        { min: '100000', max: '999999' },
        {
          success: then,
          onError: [
            withId(
              'func_c8TSCgKCUR3RAvTWkjfaQd',
              buildRecord({ status: '400', reponse: out(CODE) }),
            ),
            withId('func_cfFCFRtUiNVAt8V2ZuTkB2', runCallback('onError', last())),
          ],
        },
      ),
    ),
  ];
}

function storeRequest(then: Steps): Steps {
  return [
    setDataDB(
      {
        updates: update([[REQUESTS, out(KEY)]], {
          codigo: out(CODE),
          email: input('toEmail'),
          fechaSolicitud: now,
          fechaVerificacion: now,
          vigencia: out('validUntil'),
        }),
      },
      { sucessProcess: then, errorProcess: fail },
    ),
  ];
}

function sendMail() {
  return templateEmail.send(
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
        runCallback('onSuccess', last()),
      ],
      error: fail,
    },
  );
}

function isKnown(then: Steps): Steps {
  return [
    withId(
      REQUEST,
      getDataDB(
        { pathOnDb: dbPath([REQUESTS, input('databaseIdentifier')]) },
        { successProcess: then, onNoData: refused, errorProcess: refused },
      ),
    ),
  ];
}

function isSameCode(then: Steps): Steps {
  return [when(out(REQUEST, 'codigo'), '==', input('code'), then, refused)];
}

function isSameAddress(then: Steps): Steps {
  return [when(out(REQUEST, 'email'), '==', input('email'), then, refused)];
}

function isInTime(then: Steps): Steps {
  return [when(now, '<=', out(REQUEST, 'vigencia'), then, refused)];
}

/** Deletes the code, because it may only be used once. */
function accept() {
  return deleteDataDB(
    { updates: dbPath([REQUESTS, input('databaseIdentifier')]) },
    {
      sucessProcess: [
        withId(
          'func_6Vit3S3krRjwqxtxqrCxfi',
          buildRecord({ response: 'Código verificado exitosamente', status: '200' }),
        ),
        withId('dA33MV1VUjdg2C7GLWeDnY', runCallback('onSuccess', last())),
      ],
      errorProcess: refused,
    },
  );
}
