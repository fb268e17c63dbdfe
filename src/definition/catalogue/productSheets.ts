import { addressOf, buildSettings } from '@/shell/buildSettings';

import { concat, globalFormatter, toggleBottomMenu } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  event,
  input,
  last,
  out,
  result,
  run,
  runCallback,
  withId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { productInformation as ask } from '../services/productInformation';
import {
  choose,
  closeLoader,
  endWithToast,
  ifEmpty,
  modify,
  openLoader,
  push,
  set,
  when,
} from '../steps';

// Manufacturers publish data about their products in sections, such as ingredients or warnings. A
// service tells which sections a product has, and shows each on a web page of its own (a "sheet").

/** Id of the step that builds the product's GTIN, by which its manufacturer's data is found. */
const GTIN = 'func_ou5LAN2PU6MvLhNUDQEbfv';
const sheetAddress = (path: string) => addressFor(input('gtin'), path);

function addressFor(gtin: ReturnType<typeof input>, path: string) {
  return concat({
    value1: `${addressOf(buildSettings.services.infocode)}/b2b/`,
    value2: gtin,
    value3: path,
  });
}

const nothingFound = withId(recordId('no sheet'), endWithToast('Sin información'));
const noAnswer = withId(recordId('no word of a sheet'), endWithToast('Inténtelo nuevamente'));
/** If there was no response, asks to try again. Otherwise tells that there is no data. */
const notRead = ifEmpty(result(), [noAnswer], [nothingFound]);
const returnAddress = runCallback('onWidget', last());

/** The section shown first. The page only opens for products that have it. */
const FIRST_SECTION = 'Información del producto';
/** The sections of a product's data, by the names that the page's picker shows. */
const SECTIONS: Record<string, Steps> = {
  [FIRST_SECTION]: sheet(ask.product, sheetAddress('/extra-info/product-information')),
  'Información nutrimental': sheet(ask.nutrition, sheetAddress('/extra-info/nutritional')),
  Ingredientes: sheet(ask.ingredients, sheetAddress('/extra-info/ingredients')),
  Advertencias: sheet(ask.warnings, sheetAddress('/details/warnings')),
  Detalles: sheet(
    ask.details,
    withId('func_okW8A1eREiHi4N5uZ2ExTV', sheetAddress('/details')),
    withId('func_sUK4gpRqhCiYLq9AGBqTSG', returnAddress),
  ),
  Galería: gallery(),
  Marca: sheet(ask.brand, sheetAddress('/extra-info/brand-information')),
  Normatividad: sheet(ask.normativity, sheetAddress('/extra-info/normativity')),
  Sustentabilidad: sheet(
    ask.sustainability,
    withId('func_dp1ho5R61xkKQHBfrpBQTU', sheetAddress('/extra-info/sustainability')),
    withId('5wdXr6PQvpnx4zg5K68xxa', returnAddress),
  ),
  'Información electrónica': sheet(
    ask.electronic,
    withId('func_hpCBudXZsrStpRkEKjs1Mu', sheetAddress('/extra-info/electronic-information')),
    withId('func_s4PWACN5BXbdSz6yi2PueS', returnAddress),
  ),
  'Información adicional': sheet(ask.extra, sheetAddress('/extra-info')),
};

/** Returns the address of a section's web page, if the manufacturer has published this section. */
function sheet(asked: typeof ask.details, address: Step, answer = returnAddress): Steps {
  return [
    asked(
      { gtin: input('gtin') },
      {
        success: [when(result('data.exists'), '==', true, [address, answer], [nothingFound])],
        error: [notRead],
      },
    ),
  ];
}

function gallery(): Steps {
  return [
    withId(
      'im1ip43d5oktEcq6uCBqJs',
      ask.gallery({ gtin: input('gtin') }, { success: [returnGallery()], error: [notRead] }),
    ),
  ];
}

function returnGallery() {
  return withId(
    '2SzppJhsToa4wJpSzoP8ip',
    when(
      result('data.exists'),
      '==',
      true,
      [sheetAddress('/gallery'), withId('6iC2WHcQB9dXUMFkL72wgk', returnAddress)],
      [nothingFound],
    ),
  );
}

export const sheetSections = Object.keys(SECTIONS).map((text) => ({ label: text, value: text }));

const cases = Object.entries(SECTIONS).map(([text, then], index) => [
  `section${index + 1}`,
  { is: text.replaceAll(' ', '_'), then },
]);

export const bodies: Bodies = {
  productSheet: [
    globalFormatter({
      originData: input('section'),
      originType: 'string',
      originTypeDetail: ' ',
      targetType: 'replaceAll',
      targetTypeDetail: '_',
    }),
    choose(last(), Object.fromEntries(cases), [nothingFound]),
  ],
};

/** Runs when the information button on the product page is pressed. */
export const openInformation: Steps = [
  openLoader(),
  withId(GTIN, concat({ value1: '0', value2: input('ProductoID') }), 'gtin'),
  withId(
    'nDq915sJPSg57x7pN5q6qR',
    ask.product(
      { gtin: out(GTIN) },
      { success: [openSheetPage(), closeLoader()], error: [notRead] },
    ),
  ),
];

function openSheetPage() {
  return withId(
    'func_oFHHnn4PgHfzdx2Dg9yZ1w',
    when(
      result('data.exists'),
      '==',
      true,
      [
        // clears the page, which may still show another product
        modify(controls.productData.sheet, 'href', ''),
        modify(controls.productData.section, 'value', ''),
        push(pages.productData, { gtin: out(GTIN) }, { transition: 'SlideTop' }),
      ],
      [withId('func_vkoFY7HuXsS4Wk1veHwj8r', nothingFound)],
    ),
    'data.exists == true',
  );
}

const chooser = controls.productData.section;
const SHOWN = 'sección';
/** Resets the picker to the shown section, so that shoppers can choose a failed section again. */
const showChosen = modify(chooser, 'value', input(SHOWN));

/** Runs when a section is chosen in the picker of the product data page. */
export const showSheet: Steps = [showChosen, ifEmpty(event(), undefined, showSection(event()))];

function showSection(section: Value): Steps {
  return [
    openLoader(),
    call(
      processes.productSheet,
      { gtin: input('gtin'), section },
      {
        onWidget: [
          modify(controls.productData.sheet, 'href', result()),
          set(SHOWN, section),
          showChosen,
          closeLoader(),
        ],
      },
    ),
  ];
}

export const showFirstSheet = showSection(FIRST_SECTION);

/** Runs when the gallery button on the product page is pressed. */
export const openGallery: Steps = [
  openLoader(),
  run(GTIN),
  ask.gallery(
    { gtin: out(GTIN) },
    {
      success: [
        when(
          result('data.exists'),
          '==',
          true,
          [
            addressFor(out(GTIN), '/gallery/center'),
            modify(controls.product.gallery, 'href', last()),
            toggleBottomMenu({ close: false }, { successProcess: [closeLoader()] }),
          ],
          [endWithToast('Este producto no cuenta con galería')],
        ),
      ],
      error: [notRead],
    },
  ),
];
