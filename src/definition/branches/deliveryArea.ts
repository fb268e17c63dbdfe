import {
  answer,
  app,
  call,
  custom,
  dbPath,
  give,
  given,
  input,
  object,
  out,
  put,
  result,
  userId,
  type Step,
  type Steps,
} from '../author';
import {
  deleteDataLocal,
  forEach,
  getDataDB,
  getDataLocal,
  isCoordinateInsidePoligon,
  setAppValue,
  setDataLocal,
} from '../kinds';
import { processes, type Bodies } from '../processes';
import { ifEmpty, when } from '../steps';

/** Local data: the area found by the last check, by member id. */
const FOUND = 'ubicacion-en-poligono';
const AREAS = 'aWGzzp6mLbL4g7hXHaEFLh';

const noAreas = answer('onNoData', 'Sin áreas de cobertura con descuentos');

export const bodies: Bodies = {
  branchAreas: [
    given(
      'hxW1rePTpJEBo4pAT6Eru8',
      getDataDB(
        { pathOnDb: dbPath(['Poligonos']), orderBy: 'tienda', filter: input('tienda') },
        {
          successProcess: [given('3VwdB2J66Vr9EtHfF8Q1Jt', answer('onPolygons', result()))],
          onNoData: [given('fX6pBfcss8HfpVEZZKJ8ri', noAreas)],
          errorProcess: [noAreas],
        },
      ),
    ),
  ],

  checkArea: [
    given('aegeV55F2eVutZQqPsb6yE', deleteDataLocal({ updates: dbPath([FOUND]) })),
    given(
      AREAS,
      forEach(
        { collection: input('polygons'), sync: 'sync' },
        {
          onIteration: [
            isCoordinateInsidePoligon(
              {
                latitude: input('latitude'),
                longitude: input('longitude'),
                polygon: out(AREAS, 'item.coordinates'),
              },
              {
                onInside: [keepArea()],
                onOutOf: [given('rYzASJj4GTtTxxVoCtRZ4k', give())],
                onError: [give()],
              },
            ),
          ],
          onDone: [
            given(
              'oJue4dm2P2wRhS2QYk89yM',
              getDataLocal(
                { pathOnLS: dbPath([FOUND, userId]) },
                {
                  successProcess: [answer('onInsidePolygons', result('minimoDeCompra'))],
                  onNoData: [outside('2A1LHson6NNXpj7gbRPCmX')],
                  errorProcess: [outside('3m6wMVZrkqsA8ebbZQAbtS')],
                },
              ),
            ),
          ],
          onError: [outside('3dQLFDS4Qp9GCRtthXKS6g')],
          onNonIterableCollection: [outside('bNGSG5ZKXTFHhn4JGGRHyL')],
        },
      ),
      'polygons',
    ),
  ],
};

/** Saves the area that contains the address. If areas overlap, the last one wins. */
function keepArea() {
  return setDataLocal(
    {
      updates: put(
        FOUND,
        userId,
        object({
          minimoDeCompra: out(AREAS, 'item.minimoDeCompra'),
          poligono: out(AREAS, 'key'),
          sucursal: out(AREAS, 'item.tienda'),
        }),
      ),
    },
    { successProcess: [give()], errorProcess: [given('pd12qnnT3DKxrqhFDGKFY5', give())] },
  );
}

function outside(id: string) {
  return given(id, answer('onOutsidePolygons'));
}

const areasOfBranch = { tienda: custom('sucursal') };
const forgetAreas = setAppValue({ key: 'polygons' });

const ONLY_BRANCH_WITH_AREAS = '7333';
const ifAreas = (some: Steps, none: Steps) =>
  when(custom('sucursal'), '==', ONLY_BRANCH_WITH_AREAS, some, none);

/** Updates the delivery areas, because those of the old branch would give wrong shipping costs. */
export const updateAreas = given('8bhvzwa2kcQEyG8tw3N9ny', ifAreas([keepAreas()], [forgetAreas]));

function keepAreas() {
  return given(
    'qU1KqGLLW3zdnXMyLw9sVG',
    call(processes.branchAreas, areasOfBranch, {
      onPolygons: [
        given('5WSafHrnSnXWbiVD9iQkRp', setAppValue({ key: 'polygons', value: result() })),
      ],
      onNoData: [forgetAreas],
    }),
  );
}

/** Runs `price` with the branch's areas, which it loads if the home page has not done so yet. */
export const needAreas = (price: Step, failed: Steps) =>
  ifAreas(
    [
      ifEmpty(
        app('polygons'),
        [
          getDataDB(
            { pathOnDb: dbPath(['Poligonos']), orderBy: 'tienda', filter: custom('sucursal') },
            {
              successProcess: [setAppValue({ key: 'polygons', value: result() }), price],
              onNoData: [price],
              errorProcess: failed,
            },
          ),
        ],
        [price],
      ),
    ],
    [price],
  );
