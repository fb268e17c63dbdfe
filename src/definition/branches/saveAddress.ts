import {
  as,
  call,
  control,
  custom,
  dbPath,
  given,
  out,
  result,
  template,
  update,
  userId,
  type Steps,
  type Value,
  type Values,
} from '../author';
import { getDataDB, getDistance, sendAlert, setDataDB } from '../kinds';
import { processes } from '../processes';
import { closeLoader, modify, tell, tryAgain, when } from '../steps';

import type { Branch } from './branchRecord';

type Position = Record<'latitude' | 'longitude', Value>;

// ---------- how far the branch delivers

export const DISTANCE = 'distance';
interface BranchRead {
  id: string;
  ids?: { noBranch?: string; refused?: string };
  timeToRefresh?: string;
}

/** Reads the chosen branch; the steps read it by the same id. */
export const readBranch = ({ id, ids = {}, timeToRefresh }: BranchRead, then: Steps) =>
  given(
    id,
    getDataDB(
      { pathOnDb: dbPath(['Tiendas', custom('sucursal')]), timeToRefresh },
      {
        successProcess: then,
        onNoData: [given(ids.noBranch, tell('Sucursal no encontrada'))],
        errorProcess: [given(ids.refused, tryAgain)],
      },
    ),
    'Consultar latitude y longitude de la sucursal',
  );

interface Reach {
  /** The id of the read above. */
  branch: string;
  position: Position;
  ids?: { distance?: string; noRoute?: string; test?: string; tooFar?: string };
  /** Reads the distance under its label. */
  then: Steps;
}

const ofBranch = (id: string, member: keyof Branch) => out(id, member);

const NO_ROUTE = 'No pudimos calcular la distancia a tu dirección';

/** Goes on when the branch delivers to the position; one without a limit delivers everywhere. */
export const withinReach = ({ branch, position, ids = {}, then }: Reach) =>
  as(
    DISTANCE,
    given(
      ids.distance,
      getDistance(
        {
          mode: 'route',
          latitudeOrigin: position.latitude,
          longitudeOrigin: position.longitude,
          latitudeDestination: ofBranch(branch, 'latitude'),
          longitudeDestination: ofBranch(branch, 'longitude'),
        },
        {
          error: [given(ids.noRoute, call(processes.alert, { Mensaje: NO_ROUTE }))],
          success: [
            given(
              ids.test,
              when(
                result('kilometers'),
                '>',
                ofBranch(branch, 'distanciaMax'),
                [
                  given(ids.tooFar, closeLoader()),
                  sendAlert({ subtitle: 'Estás lejos de nuestra area de entrega' }),
                ],
                then,
              ),
              'Verificar si está dentro del rango',
            ),
          ],
        },
      ),
    ),
  );

// ---------- the address itself

/** The fields of a form; they share their ids with nobody. */
export interface Fields {
  label: string;
  notes: string;
  references: string;
}

/** An empty field gives no value, and that would leave the text that stood there before. */
const textIn = (field: string) => template('${text}', { text: control(field, 'value') });

export const typed = ({ label, notes, references }: Fields): Values => ({
  nombre: textIn(label),
  notes: textIn(notes),
  referencias: textIn(references),
});

export const emptyFields = ({ label, notes, references }: Fields): Steps =>
  [references, notes, label].map((field) => modify(field, 'value'));

interface Save {
  /** The id of the step that writes. */
  id: string;
  addressId: Value;
  address: Values;
  failed?: Steps;
  then: Steps;
}

export const saveAddress = ({ id, addressId, address, failed = [tryAgain], then }: Save) =>
  given(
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
  );

interface Current {
  id: string;
  direccion: Value;
  position: Position;
  fields: Fields;
  more?: Values;
  then: Steps;
}

/** Orders go to this address from now on, and its nearest branch serves it. */
export const makeCurrent = ({ id, direccion, position, fields, more, then }: Current) =>
  given(
    id,
    call(
      processes.updateAddress,
      {
        customData: 'ok',
        direccion,
        ...position,
        notas: textIn(fields.notes),
        referencias: textIn(fields.references),
        ...more,
      },
      { Guardado: then },
    ),
  );
