import { getDataDB, getDistance, sendAlert, setDataDB } from '../builtInFunctions';
import {
  as,
  call,
  control,
  dbPath,
  memberData,
  out,
  template,
  update,
  userId,
  withId,
  type Steps,
  type Value,
  type Values,
} from '../dsl';
import { processes } from '../processes';
import {
  askToTryAgain,
  closeLoader,
  endWithAlert,
  endWithToast,
  inOrder,
  modify,
  when,
  type Stage,
} from '../steps';

import { addressTexts, driverTexts, mapTexts, type SavedAddress } from './addressRecord';
import type { Branch } from './branchRecord';

/** The stages that all address forms use to save an address. */

type Position = Record<'latitude' | 'longitude', Value>;

// ---------- how far the branch delivers

export const DISTANCE = 'distance';
const NO_ROUTE = 'No pudimos calcular la distancia a tu dirección';

interface Reach {
  /** Fixed id of the step that reads the chosen branch. */
  branch: string;
  position: Position;
  timeToRefresh?: string;
  ids?: Partial<
    Record<'noBranch' | 'refused' | 'distance' | 'noRoute' | 'test' | 'tooFar', string>
  >;
}

const ofBranch = (id: string, member: keyof Branch) => out(id, member);

/**
 * Continues if the branch delivers to the position. A branch without `distanciaMax` delivers
 * everywhere. Later steps read the distance with `out(DISTANCE)`.
 */
export const withinReach =
  (reach: Reach): Stage =>
  (then) =>
    inOrder([readBranch(reach), measure(reach), isNear(reach)], then);

function readBranch({ branch, timeToRefresh, ids = {} }: Reach): Stage {
  return (then) => [
    withId(
      branch,
      getDataDB(
        { pathOnDb: dbPath(['Tiendas', memberData('sucursal')]), timeToRefresh },
        {
          successProcess: then,
          onNoData: [withId(ids.noBranch, endWithAlert('Sucursal no encontrada'))],
          errorProcess: [withId(ids.refused, askToTryAgain)],
        },
      ),
      'Consultar latitude y longitude de la sucursal',
    ),
  ];
}

function measure({ branch, position, ids = {} }: Reach): Stage {
  const route = {
    mode: 'route',
    latitudeOrigin: position.latitude,
    longitudeOrigin: position.longitude,
    latitudeDestination: ofBranch(branch, 'latitude'),
    longitudeDestination: ofBranch(branch, 'longitude'),
  };
  const error = [withId(ids.noRoute, endWithToast(NO_ROUTE))];
  return (then) => [
    as(DISTANCE, withId(ids.distance, getDistance(route, { success: then, error }))),
  ];
}

function isNear({ branch, ids = {} }: Reach): Stage {
  const tooFar = [
    withId(ids.tooFar, closeLoader()),
    sendAlert({ subtitle: 'Estás lejos de nuestra area de entrega' }),
  ];
  return (then) => [
    withId(
      ids.test,
      when(out(DISTANCE, 'kilometers'), '>', ofBranch(branch, 'distanciaMax'), tooFar, then),
      'Verificar si está dentro del rango',
    ),
  ];
}

// ---------- the address itself

/** The fields of a form. Each has the name of its text in the saved address. */
export type Fields = Record<(typeof addressTexts)[number]['saved'], string>;

/** Returns "" for an empty field: without a value, saving would keep the old text. */
const textIn = (field: string) => template('${text}', { text: control(field, 'value') });

/** The typed texts, under their names in the saved address. */
export const typedFields = (fields: Fields) =>
  mapTexts(addressTexts, ({ saved }) => [saved, textIn(fields[saved])]);

/** The same texts, under the names of the page values that hold them. */
export const textsForPage = (fields: Fields) =>
  mapTexts(addressTexts, ({ saved, page }) => [page, textIn(fields[saved])]);

export const emptyFields = (fields: Fields): Steps =>
  addressTexts.map(({ saved }) => modify(fields[saved], 'value'));

interface Save {
  /** Fixed id of the step that saves the address. */
  id: string;
  addressId: Value;
  address: { [Member in keyof SavedAddress]: Value };
  failed?: Steps;
}

export const saveAddress =
  ({ id, addressId, address, failed = [askToTryAgain] }: Save): Stage =>
  (then) => [
    withId(
      id,
      setDataDB(
        {
          updates: update(
            [
              ['Direcciones', userId],
              ['Direcciones', addressId],
            ],
            address,
          ),
        },
        { sucessProcess: then, errorProcess: failed },
      ),
      'Guardar direccion',
    ),
  ];

interface Current {
  id: string;
  direccion: Value;
  position: Position;
  fields: Fields;
  more?: Values;
}

/** Sets the address for future orders, and switches to its nearest branch. */
export const makeCurrent =
  ({ id, direccion, position, fields, more }: Current): Stage =>
  (then) => [
    withId(
      id,
      call(
        processes.updateAddress,
        {
          customData: 'ok',
          direccion,
          ...position,
          ...mapTexts(driverTexts, ({ saved, page }) => [page, textIn(fields[saved])]),
          ...more,
        },
        { Guardado: then },
      ),
    ),
  ];
