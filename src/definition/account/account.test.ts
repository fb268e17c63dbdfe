import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call, result } from '../dsl';
import { page as clubCardPage } from '../pages/clubCard';
import { processes } from '../processes';
import { openLoader } from '../steps';

import { photographCard, readClubCard } from './clubCard';
import { appleSignIn, askToDeleteAccount, cancelSignUp, googleSignIn, logOut } from './logIn';
import { askForNotifications } from './notifications';
import { confirmPhone, hideNameFromApple, phoneCheck } from './phoneCheck';
import { sendAgain, toBranchChoice } from './phoneProof';
import { saveProfile, showProfile } from './profile';
import { confirmSignUp, startSignUp } from './signUp';

type Member = Record<string, unknown>;
test.each<[string, Member | undefined, string[], stored?: Member]>([
  ['nobody is signed in', undefined, ['replace signIn']],
  [
    'a deleted account',
    { suspendido: 1, sucursal: '7120' },
    ['toast Cuenta eliminada', 'replace suspended'],
  ],
  ['Apple, phone not verified', { login: 'Apple', loginGoogle: 'Apple' }, ['replace phone']],
  ['Google on an iPhone, phone not verified', { loginGoogle: 'Apple' }, ['replace secondPhone']],
  ['phone not verified', { suspendido: 0 }, ['replace phone']],
  ['no branch', { verificoTelefono: 'ok', sucursal: 'not' }, ['replace location']],
  ['no stored branch', { verificoTelefono: 'ok' }, ['replace location']],
  [
    'a branch, no payment method',
    { verificoTelefono: 'ok', sucursal: '7120' },
    ['brand = efectivo, pago default = efectivo', 'replace home {"reload":true}'],
  ],
  [
    'a branch, a card chosen on another phone',
    { verificoTelefono: 'ok', sucursal: '7120' },
    ['replace home {"reload":true}'],
    { 'pago default': 'src_1' },
  ],
  [
    'a mark other than that of a deletion',
    { verificoTelefono: 'ok', sucursal: '7120', suspendido: 'true', 'pago default': 'src_1' },
    ['replace home {"reload":true}'],
  ],
])('the session start opens the right page (%s)', async (_, member, expected, stored = member) => {
  const { noticed, loader } = await runFlow([call(processes.sessionStart)], {
    member,
    endings: { getDataFromOtherUser: ['successProcess', { customData: stored }] },
  });
  const shown = noticed.filter((line) => !line.startsWith('last_login'));
  // sorted, because the toast comes from a process that runs at the same time
  expect(shown.sort()).toEqual(expected.sort());
  expect(loader).toBe(false);
});

const cart = { CARRITO: { p1: { Cantidad: 2 } } };
const paid = { 'pago liquidado': { luis: { orden: 'ord_1' } }, 'pedido enviado': { luis: 'id' } };
test.each([
  ['their own', { ...cart, socio: 'member' }, { ...cart, socio: 'member' }],
  ['that of a guest', cart, { ...cart, socio: 'member' }],
  // Luis's payment and order are kept for him
  ["another member's", { ...cart, ...paid, socio: 'luis' }, { ...paid, socio: 'member' }],
])("the session start deletes only another member's cart (%s: %j)", async (_, local, expected) => {
  const member = { verificoTelefono: 'ok', sucursal: '7120', 'pago default': 'efectivo' };
  const run = await runFlow([call(processes.sessionStart)], { member, local });
  expect(run.local).toEqual(expected);
});

test('signing out deletes cart and address', async () => {
  const address = setAppValue({ key: 'direccion', value: 'Calle Casa 10' });
  const local = { ...cart, socio: 'member' };
  const run = await runFlow([address, ...logOut], { member: {}, local });
  expect([run.local, run.app.direccion]).toEqual([{}, '']);
});

test('the cart still belongs to a guest until the member has verified her phone', async () => {
  const run = await runFlow([call(processes.sessionStart)], { member: {}, local: cart });
  expect(run.local).toEqual(cart);
});

test('a new member does not get the cart that an expired session of another member has left', async () => {
  const run = await runFlow(toBranchChoice, { member: {}, local: { ...cart, socio: 'luis' } });
  expect(run.local).toEqual({ socio: 'member' });
});

test('verifying the phone keeps a branch that the member has chosen on another phone', async () => {
  const { noticed } = await runFlow(toBranchChoice, { member: { sucursal: '7120' } });
  expect(noticed).toEqual(['verificoTelefono = ok', 'replace location']);
});

test('a sign-up continues without another code if its last write failed', async () => {
  const member = { name: 'Eva' };
  const start = (local: object) =>
    runFlow([call(processes.sessionStart)], { member, local: { ...local, socio: 'member' } });
  const { noticed } = await start({ 'teléfono probado': 'member' });
  expect(noticed).toContain('replace location');
  expect((await start({ 'teléfono probado': 'luis' })).noticed).toContain('replace phone');
});

const signUpForm = (changes: Partial<Record<keyof typeof controls.signUp, string>> = {}) => {
  const typed = {
    name: 'Eva Mora Ruiz',
    phone: '+52 5512345678',
    email: 'eva@correo.mx',
    password: 'secreta88',
    ...changes,
  };
  return Object.fromEntries(
    Object.entries(typed).map(([name, value]) => [
      controls.signUp[name as keyof typeof typed],
      { tag: 'ionitem', value },
    ]),
  );
};
const sent = { 'Start a Verification with SMS': ['success', { data: {} }] as const };

test.each([
  [{}, 'push signUpCode'],
  [{ name: 'Ángel AGÜERO' }, 'push signUpCode'],
  [{ name: "J. O'Farrill-Ruiz" }, 'push signUpCode'],
  [{ name: 'Ana O’Farrill' }, 'push signUpCode'],
  [{ phone: '(55) 1234-5678' }, '"Telefono":"+52 55 12345678"'],
  [{ phone: '+52 (55) 1234 5678' }, '"Telefono":"+52 55 1234 5678"'],
  // copied from an iPhone's contacts, alone and after the prefilled country code
  [{ phone: '\u202d+52\u00a055\u00a01234\u00a05678\u202c' }, '"Telefono":"+52 55 1234 5678"'],
  [{ phone: '+52 \u202d+52 55 1234 5678\u202c' }, '"Telefono":"+52 55 1234 5678"'],
  [{ phone: '\u00a0+52 55\u20111234\u20115678 ' }, '"Telefono":"+52 5512345678"'],
  [{ phone: '+52  +525512345678' }, '"Telefono":"+52 5512345678"'],
  [{ phone: '++52 55 1234 5678' }, '"Telefono":"+52 55 1234 5678"'],
  // numbers that could not be called as they were typed
  [{ phone: '+52 044 55 1234 5678' }, '"Telefono":"+52 55 1234 5678"'],
  [{ phone: '525512345678' }, '"Telefono":"+52 5512345678"'],
  [{ phone: '12025550143' }, '"Telefono":"+12025550143"'],
  [{ phone: '+1 2025550143' }, '"Telefono":"+1 2025550143"'],
  [{ name: 'An' }, 'alert Nombre completo invalido'],
  [{ name: '. - .' }, 'alert Nombre completo invalido'],
  [{ name: 'Eva 2' }, 'alert Nombre completo invalido'],
  [{ phone: '55a' }, 'alert Teléfono invalido'],
  [{ phone: '+52 ' }, 'alert Teléfono invalido'],
  [{ phone: undefined }, 'alert Teléfono invalido'], // a field that was emptied
  [{ email: 'ana@correo mx' }, 'alert Correo Electrónico invalido'],
  [{ password: 'siete77' }, 'alert Contraseña poco segura'],
])('the sign-up form checks what was typed (%j)', async (changes, expected) => {
  const { noticed, loader } = await runFlow(startSignUp, {
    controls: signUpForm(changes),
    endings: sent,
  });
  expect(noticed).toEqual([expect.stringContaining(expected)]);
  expect(loader).toBe(false);
});

test.each([
  ['55 1234 5678', '+525512345678'],
  ['+52 55 1234 5678', '+525512345678'],
  ['525512345678', '+525512345678'],
  ['+52 52 55 1234 5678', '+525512345678'],
  ['+52 1 55 1234 5678', '+525512345678'], // the 1 of mobile phones, dialled until 2019
  ['044 55 1234 5678', '+525512345678'],
  ['5215 123 456', '+525215123456'], // an area code that looks like the country code
  ['+1 (202) 555-0143', '+12025550143'],
  ['+503 2212 3456', '+50322123456'],
  ['+45 1234 5678', '+4512345678'],
])('for the phone "%s", codes are sent to %s and checked for it', async (Telefono, expected) => {
  const numbers: unknown[] = [];
  const take = (inputs: Record<string, unknown>) => {
    numbers.push(inputs['To Phone'] ?? inputs['To Number']);
    return ['success'] as const;
  };
  await runFlow(
    [
      call(processes.sendCode, { Telefono }),
      call(processes.sendCodeAgain, { Telefono }),
      call(processes.checkCode, { Telefono, Codigo: '1' }),
    ],
    { services: { 'Start a Verification with SMS': take, 'Verification Check': take } },
  );
  expect(numbers).toEqual([expected, expected, expected]);
});

type Endings = Record<string, readonly [string, unknown?]>;
const confirmCode = (endings: Endings, page = {}) =>
  runFlow(confirmSignUp, {
    controls: { [controls.signUpCode.code]: { tag: 'ionitem', value: '123456' } },
    page,
    endings,
  });
const approved: Endings = { 'Verification Check': ['success', { data: { status: 'approved' } }] };
const REFUSED = 'alert Código invalido: Revísalo, o pide otro con «Enviar de nuevo».';
const TOO_OFTEN = 'alert Demasiados intentos: Espera 10 minutos y pide otro código.';
const REGISTERED = 'alert Usuario previamente registrado';

test.each<[string, Endings, string[]]>([
  ['is wrong', { 'Verification Check': ['success', { data: { status: 'pending' } }] }, [REFUSED]],
  ['was used before', { 'Verification Check': ['error', { status: 404 }] }, [REFUSED]],
  ['was tried too often', { 'Verification Check': ['error', { status: 429 }] }, [TOO_OFTEN]],
  ['gets no response', { 'Verification Check': ['error'] }, ['alert Inténtelo nuevamente']],
  [
    'cannot be checked because the service is down',
    { 'Verification Check': ['error', { status: 503 }] },
    ['alert Inténtelo nuevamente'],
  ],
  [
    "is right, but with another member's e-mail",
    {
      ...approved,
      signIn: ['userAlreadySignedIn'],
      login: ['errorProcess', 'Firebase: Error (auth/wrong-password).'],
    },
    [REGISTERED],
  ],
  [
    'is right, before the connection drops',
    {
      ...approved,
      signIn: ['userAlreadySignedIn'],
      login: ['errorProcess', 'Firebase: Error (auth/network-request-failed).'],
    },
    ['alert Inténtelo nuevamente'],
  ],
  [
    'is right',
    { ...approved, signIn: ['sucessProcess'] },
    ['verificoTelefono = ok', 'sucursal = not', 'replace location'],
  ],
])('a sign-up continues or tells the reason after a code that %s', async (_, endings, expected) => {
  const { noticed, loader } = await confirmCode(endings);
  expect(noticed).toEqual(expected);
  expect(loader).toBe(false);
});

test.each([
  ['not after a complete sign-up', {}, [REGISTERED]],
  ['after the last response was lost', { 'teléfono probado': 'member' }, ['replace location']],
])('a sign-up reuses an account only after an interruption (%s)', async (_, local, expected) => {
  const { noticed } = await runFlow(confirmSignUp, {
    member: { verificoTelefono: 'ok', sucursal: '7120' },
    local,
    controls: { [controls.signUpCode.code]: { tag: 'ionitem', value: '123456' } },
    page: { NombreCompleto: 'Eva', Telefono: '+52 5512345678' },
    endings: {
      ...approved,
      signIn: ['userAlreadySignedIn'],
      login: ['successProcess'],
      updateAuthInfo: ['then'],
    },
  });
  expect(noticed.filter((line) => !/^(verificoTelefono|sucursal)/.test(line))).toEqual(expected);
});

test.each([
  ['a new shopper to the sign-in page', {}, 'replace signIn'],
  [
    'a member who signed in in another tab to the home page',
    { verificoTelefono: 'ok', sucursal: '7120' },
    'replace home',
  ],
])('cancelling a sign-up takes %s', async (_, member, expected) => {
  const { noticed } = await runFlow(cancelSignUp, {
    member,
    endings: { confirmationAlert: ['onAccept'] },
  });
  expect(noticed).toContainEqual(expect.stringContaining(expected));
});

const taken: Endings = { 'Verification Check': ['error', { status: 404 }] };
test('an accepted code is not checked again while its page is open', async () => {
  const page = {};
  await confirmCode({ ...approved, signIn: ['errorProcess'] }, page);
  const { noticed } = await confirmCode({ ...taken, signIn: ['sucessProcess'] }, page);
  expect(noticed).toContain('replace location');
});

test('a phone counts as verified only after it has been saved', async () => {
  const page = { NombreCompleto: 'Gina Ruiz', Telefono: '+52 5512345678' };
  const confirm = async (endings: Endings) => {
    const code = { [controls.phoneCode.code]: { tag: 'ionitem', value: '123456' } };
    return (await runFlow(confirmPhone, { member: {}, controls: code, page, endings })).noticed;
  };
  expect(await confirm({ ...approved, updateAuthInfo: ['error'] })).toEqual([
    'alert Inténtelo nuevamente',
  ]);
  expect(await confirm({ ...taken, updateAuthInfo: ['then'] })).toEqual([
    'verificoTelefono = ok',
    'sucursal = not',
    'replace location',
  ]);
});

test.each([
  ['Al', '55-1234-5678', 'alert Nombre completo invalido'],
  ['Íñigo', '', 'alert Teléfono invalido'],
  [
    'Íñigo',
    '55-1234-5678',
    'push phoneCode {"NombreCompleto":"Íñigo","Telefono":"+52 5512345678"}',
  ],
  [
    'Íñigo',
    '52 55 1234 5678',
    'push phoneCode {"NombreCompleto":"Íñigo","Telefono":"+52 55 1234 5678"}',
  ],
  [
    'Íñigo',
    '+1 202 555 0143',
    'push phoneCode {"NombreCompleto":"Íñigo","Telefono":"+1 202 555 0143"}',
  ],
])('the phone check validates "%s" with the number "%s"', async (name, number, expected) => {
  const { phone } = controls;
  const { noticed } = await runFlow(phoneCheck(phone), {
    controls: {
      [phone.name]: { tag: 'ionitem', value: name },
      [phone.prefix]: { tag: 'Picker', value: '+52' },
      [phone.number]: { tag: 'ionitem', value: number },
    },
    endings: sent,
  });
  expect(noticed).toEqual([expected]);
});

test.each([
  ['User name', 'Cliente Apple'],
  [null, 'Cliente Apple'],
  ['Gina 2', 'Cliente Apple'],
  ['Gina Ruiz', 'Gina Ruiz'],
])('the name %j from Apple becomes "%s"', async (name, expected) => {
  const { name: field, nameBlock } = controls.phone;
  const { controlOf } = await runFlow([hideNameFromApple], {
    name: name ?? undefined,
    member: { login: 'Apple' },
    controls: { [field]: { tag: 'ionitem', value: name }, [nameBlock]: {} },
  });
  expect(controlOf(field)).toMatchObject({ value: expected });
});

const { profile } = controls;
test.each([
  [{ phone: '66' }, [['phone', '66']]],
  [{ phone: '\u202d(66) 1\u202c' }, [['phone', '66 1']]],
  [{ phone: '55 1234 5678' }, [['phone', '55 1234 5678']]],
  // the country code replaces prefixes that only worked until 2019
  [{ phone: '044 55 1234 5678' }, [['phone', '+52 55 1234 5678']]],
  [{ phone: '+52 1 55 1234 5678' }, [['phone', '+52 55 1234 5678']]],
  [{ phone: '+52 55 1234 5678+' }, [['phone', '+52 55 1234 5678+']]],
  [{ phone: '' }, [['phone', '0']]],
  [{ phone: '  ' }, [['phone', '0']]],
  [{ name: 'Ana Ruiz' }, [['name', 'Ana Ruiz']]],
  [{}, []],
  [{ name: '  ', phone: '66' }, []],
])('the profile form saves only what was changed there (%j)', async (typed, expected) => {
  const saved: unknown[] = [];
  const services = {
    updateAuthInfo: ({ key, value }: Record<string, unknown>) => {
      saved.push([key, value]);
      return ['then'] as const;
    },
  };
  const formWith = (values: Record<'name' | 'phone', unknown>) => ({
    [profile.name]: { tag: 'ionitem', value: values.name },
    [profile.phone]: { tag: 'ionitem', value: values.phone },
  });
  const known = { name: 'Ana López', phone: '(55) 1' }; // as older releases stored it
  const { page } = await runFlow(showProfile, { ...known, member: {}, controls: formWith(known) });

  // meanwhile, name and phone have been changed on another phone
  const shown = { ...known, ...typed };
  const member = { name: 'Ana Mora', phone: '77', member: {}, page, services };
  const { noticed } = await runFlow(saveProfile, { ...member, controls: formWith(shown) });
  expect(saved).toEqual(expected);
  expect(noticed).toEqual([shown.name.trim() ? 'back' : 'alert Nombre completo invalido']);
});

test.each([
  ['+52 55 1234 5678', [['phone', '+52 55 1234 5678']]],
  ['044 55 1234 5678', []],
])(
  'a phone with an outdated prefix can be corrected in the profile (%s)',
  async (typed, expected) => {
    const saved: unknown[] = [];
    const stored = { name: 'Ana', phone: '044 55 1234 5678', member: {} };
    const form = (phone: string) => ({
      [profile.name]: { tag: 'ionitem', value: 'Ana' },
      [profile.phone]: { tag: 'ionitem', value: phone },
    });
    const { page } = await runFlow(showProfile, { ...stored, controls: form('') });
    await runFlow(saveProfile, {
      ...stored,
      page,
      controls: form(typed),
      services: {
        updateAuthInfo: ({ key, value }) => {
          saved.push([key, value]);
          return ['then'];
        },
      },
    });
    expect(saved).toEqual(expected);
  },
);

test.each([
  [null, ''],
  [5512345678, '5512345678'],
])('a phone that is stored as %j shows as "%s"', async (phone, value) => {
  const controls = { [profile.phone]: { tag: 'ionitem' } };
  const { controlOf } = await runFlow(showProfile, { member: {}, phone: phone as never, controls });
  expect(controlOf(profile.phone)).toMatchObject({ value });
});

test('a changed name can be changed back after saving the phone has failed', async () => {
  const stored = { name: 'Ana López', phone: '55' };
  const save = (typed: typeof stored, page: object) =>
    runFlow(saveProfile, {
      ...stored,
      member: {},
      page: { ...page },
      controls: {
        [profile.name]: { tag: 'ionitem', value: typed.name },
        [profile.phone]: { tag: 'ionitem', value: typed.phone },
      },
      services: {
        updateAuthInfo: ({ key, value }) => {
          if (key === 'phone') return ['error'];
          stored.name = String(value);
          return ['then'];
        },
      },
    });
  const { page: opened } = await runFlow(showProfile, { ...stored, member: {} });
  const { page } = await save({ name: 'Ana Ruiz', phone: '66' }, opened);
  await save({ name: 'Ana López', phone: '55' }, page);
  expect(stored.name).toBe('Ana López');
});

test.each<[string, Endings, string[], string]>([
  ['was lost', { setUserCustomData: ['error'] }, [], 'replace signIn'],
  ['is an error', {}, ['suspendido'], 'alert Inténtelo nuevamente'],
])(
  'deleting the account signs out only if the deletion was stored (the response %s)',
  async (_, endings, refused, expected) => {
    const { noticed } = await runFlow(askToDeleteAccount, {
      member: {},
      refused,
      endings: { confirmationAlert: ['onAccept'], ...endings },
    });
    expect(noticed).toContain(expected);
  },
);

test.each([
  ['a sign-up', startSignUp],
  ['a phone check', phoneCheck(controls.phone)],
  ['a code page', sendAgain],
])('%s tells the shopper to wait after too many codes', async (_, steps) => {
  const { name, number } = controls.phone;
  const { noticed, loader } = await runFlow(steps, {
    controls: {
      ...signUpForm(),
      [name]: { tag: 'ionitem', value: 'Eva Mora' },
      [number]: { tag: 'ionitem', value: '+52 5512345678' },
    },
    endings: { 'Start a Verification with SMS': ['error', { status: 429 }] },
  });
  expect([noticed, loader]).toEqual([[TOO_OFTEN], false]);
});

test('a failed resend runs the callback " onError", whose name starts with a space', async () => {
  const { noticed } = await runFlow([
    call(
      processes.sendCodeAgain,
      { Telefono: '1' },
      { ' onError': [call(processes.alert, { Title: 'Intentelo nuevamente', Mensaje: result() })] },
    ),
  ]);
  expect(noticed).toEqual(['alert Intentelo nuevamente']);
});

const CARD = '0750000001018';

test.each([
  [CARD, {}, [`tarjeta_club_code = ${CARD}`, 'toast Código agregado', 'back']],
  ['750000001018', {}, ['toast Código invalido']],
  ['', {}, ['toast Código invalido']],
  [CARD, { lectura: true }, []],
])('the camera accepts one club card at a time (%j, page: %j)', async (data, page, expected) => {
  const { noticed, page: after } = await runFlow(readClubCard, {
    member: {},
    event: { data },
    page: { lectura: false, ...page },
  });
  expect(noticed.sort()).toEqual(expected.sort());
  // after a wrong code, `lectura` is false again, so that the camera can read the right one
  expect(after.lectura).toBe(expected.length !== 1);
});

test.each<[string, Record<string, readonly [string, unknown?]>, boolean]>([
  [
    'is saved',
    { takePhoto: ['onTake', '/card.jpg'], uploadFile: ['successProcess', 'card'] },
    true,
  ],
  [
    'cannot be uploaded',
    { takePhoto: ['onTake', '/card.jpg'], uploadFile: ['errorProcess'] },
    true,
  ],
  ['is cancelled', { takePhoto: ['onCancel'] }, false],
  ['is not allowed', { takePhoto: ['onRejectedPermissions'] }, false],
])(
  'bar codes are only read again if there is no photo (the photo %s)',
  async (_, endings, lectura) => {
    const page = { lectura: false };
    const { noticed } = await runFlow(photographCard, { member: {}, page, endings });
    expect(page.lectura).toBe(lectura);
    expect(noticed.includes('back')).toBe(lectura);
  },
);

test.each([
  ['missing', true],
  ['denied', false],
])(
  'with a %s camera, the button to photograph a club card is hidden: %s',
  async (event, isHidden) => {
    const { camera, frame, photo } = controls.clubCard;
    const events = clubCardPage.controls?.find(({ id }) => id === camera)?.events ?? [];
    const rejected = events.find(({ type }) => type === 'onPermissionRejected')?.process ?? [];
    const { controlOf } = await runFlow(rejected, {
      event,
      controls: { [frame]: {}, [photo]: { isHidden: false } },
    });
    expect(controlOf(photo)).toMatchObject({ isHidden });
  },
);

const TRY_AGAIN = 'alert Error: Inténtelo nuevamente';
const OFFLINE = 'alert Error: Revisa tu conexión a internet';
const BLOCKED = 'alert Error: Permite que tu navegador abra la ventana para iniciar sesión';
test.each<[unknown, string[]]>([
  [{ code: 'ERR_REQUEST_CANCELED', message: 'The user canceled' }, []],
  [{ code: 'auth/popup-closed-by-user', message: 'Closed' }, []],
  [{ code: '1000', message: 'The operation couldn’t be completed.' }, [TRY_AGAIN]],
  ['Firebase: Error (auth/network-request-failed).', [OFFLINE]],
  ['NETWORK_ERROR', [OFFLINE]],
  ['Firebase: Unable to establish a connection with the popup. (auth/popup-blocked).', [BLOCKED]],
  ['The browser did not open the sign-in window', [BLOCKED]],
  ['DEVELOPER_ERROR', [TRY_AGAIN]],
])('a sign-in that fails with %j shows %j', async (error, expected) => {
  const endings = {
    loginWithApple: ['onError', error],
    loginWithGoogle: ['errorProcess', error],
  } as const;
  for (const steps of [appleSignIn, googleSignIn]) {
    const { noticed, loader } = await runFlow([openLoader(), ...steps], { endings });
    expect([noticed, loader]).toEqual([expected, false]);
  }
});

test('the app asks only once for permission to show notifications', async () => {
  const first = await runFlow([askForNotifications]);
  const local = first.local as Record<string, unknown>;
  const second = await runFlow([askForNotifications], { local });
  expect([first.noticed, second.noticed]).toEqual([['ask for notifications'], []]);
});

test('the shopper sees the error message even if the error report is never stored', async () => {
  const report = call(
    processes.reportError,
    { Error: 'Error 600', Error_input: 'refused' },
    { onSuccess: [call(processes.alert, { Title: 'refused' })] },
  );
  const { noticed, loader } = await runFlow([report], {
    endings: { setDataDB: ['onNothing'], getDeviceInfo: ['onComputed', '1'] },
  });
  expect(noticed).toEqual(['alert refused']);
  expect(loader).toBe(false);
});
