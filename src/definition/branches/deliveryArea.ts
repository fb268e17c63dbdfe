import {
  deleteDataLocal,
  forEach,
  getDataDB,
  getDataLocal,
  isCoordinateInsidePoligon,
  setAppValue,
  setDataLocal,
} from '../builtInFunctions';
import {
  appValue,
  call,
  dbPath,
  input,
  memberData,
  object,
  out,
  put,
  result,
  returnValue,
  runCallback,
  userId,
  withId,
  type Step,
  type Steps,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { ifEmpty, when } from '../steps';

/** Key in the local data, under which `checkArea` stores the delivery area it has found. */
const FOUND = 'ubicacion-en-poligono';
const AREAS = 'aWGzzp6mLbL4g7hXHaEFLh';

const noAreas = runCallback('onNoData', 'Sin áreas de cobertura con descuentos');

export const bodies: Bodies = {
  branchAreas: [
    withId(
      'hxW1rePTpJEBo4pAT6Eru8',
      getDataDB(
        { pathOnDb: dbPath(['Poligonos']), orderBy: 'tienda', filter: input('tienda') },
        {
          successProcess: [withId('3VwdB2J66Vr9EtHfF8Q1Jt', runCallback('onPolygons', result()))],
          onNoData: [withId('fX6pBfcss8HfpVEZZKJ8ri', noAreas)],
          errorProcess: [noAreas],
        },
      ),
    ),
  ],

  checkArea: [
    withId('aegeV55F2eVutZQqPsb6yE', deleteDataLocal({ updates: dbPath([FOUND]) })),
    withId(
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
                onOutOf: [withId('rYzASJj4GTtTxxVoCtRZ4k', returnValue())],
                onError: [returnValue()],
              },
            ),
          ],
          onDone: [
            withId(
              'oJue4dm2P2wRhS2QYk89yM',
              getDataLocal(
                { pathOnLS: dbPath([FOUND, userId]) },
                {
                  successProcess: [runCallback('onInsidePolygons', result('minimoDeCompra'))],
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
    {
      successProcess: [returnValue()],
      errorProcess: [withId('pd12qnnT3DKxrqhFDGKFY5', returnValue())],
    },
  );
}

function outside(id: string) {
  return withId(id, runCallback('onOutsidePolygons'));
}

const areasOfBranch = { tienda: memberData('sucursal') };
const forgetAreas = setAppValue({ key: 'polygons' });

const ONLY_BRANCH_WITH_AREAS = '7333';
const ifAreas = (some: Steps, none: Steps) =>
  when(memberData('sucursal'), '==', ONLY_BRANCH_WITH_AREAS, some, none);

/** Updates the delivery areas, because those of the old branch would give wrong shipping costs. */
export const updateAreas = withId('8bhvzwa2kcQEyG8tw3N9ny', ifAreas([keepAreas()], [forgetAreas]));

function keepAreas() {
  return withId(
    'qU1KqGLLW3zdnXMyLw9sVG',
    call(processes.branchAreas, areasOfBranch, {
      onPolygons: [
        withId('5WSafHrnSnXWbiVD9iQkRp', setAppValue({ key: 'polygons', value: result() })),
      ],
      onNoData: [forgetAreas],
    }),
  );
}

/**
 * Runs `price`, which needs the branch's delivery areas. Loads them first if the home page has not
 * done so yet.
 */
export const needAreas = (price: Step, failed: Steps) =>
  ifAreas(
    [
      ifEmpty(
        appValue('polygons'),
        [
          getDataDB(
            { pathOnDb: dbPath(['Poligonos']), orderBy: 'tienda', filter: memberData('sucursal') },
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
