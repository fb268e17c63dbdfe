import { driverTexts, mapTexts } from '../branches/addressRecord';
import type { Branch } from '../branches/branchRecord';
import { concat, randomNumber } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  compute,
  control,
  last,
  mapValues,
  memberData,
  memberName,
  memberPhone,
  now,
  result,
  returnValue,
  runCallback,
  template,
  userId,
  type Value,
} from '../dsl';
import { processes, type Bodies } from '../processes';

import type { ShownKey } from './shownMember';

const { confirmation } = controls;

const STAGE = 'Solicitud';

const clubCode = compute(
  call(
    processes.checkClubCard,
    { Codigo: memberData('tarjeta_club_code') },
    { onCodigo: [returnValue(result())], onNoCode: [returnValue()] },
  ),
);
const folio = compute(call(processes.folio, {}, { onFolio: [returnValue(result())] }));

/** The text fields that the shopper fills in for a single order. `cleanUpOrder` clears them. */
export const wordFields = { Feria: confirmation.change, Notas: confirmation.notes };

type OfMember = (key: ShownKey) => Value;

/**
 * The details that the shopper can change between two attempts without creating a new order. In
 * `Productos`, only the comments can change: other products or quantities make a new order.
 */
export const orderDetails = (cart: Value, member: OfMember) => ({
  'Cliente name': memberName,
  'Cliente telefono': memberPhone,
  ...mapTexts(driverTexts, ({ member: key }) => [key, member(key)]),
  Productos: cart,
  ...mapValues(wordFields, (field) => control(field, 'value')),
  TarjetaClub: control(confirmation.clubCard, 'src'),
  TarjetaClubCodigo: clubCode,
});

interface Sources {
  branch: (member: keyof Branch) => Value;
  details: Record<keyof ReturnType<typeof orderDetails>, Value>;
  member: OfMember;
  payment: Value;
  sum: (name: 'Subtotal' | 'IVA' | 'Servicio' | 'Envio' | 'Total') => Value;
}

/** A new order, as the apps of the store and the drivers expect it. Missing values are left out. */
export const orderRecord = ({ branch, details, member, payment, sum }: Sources) => ({
  'Cliente id': userId,
  ...details,

  Direccion: member('direccion'),
  latitude: member('latitude'),
  longitude: member('longitude'),
  Distancia: member('distancia'),
  recogerTienda: member('recogerTienda'),

  Division: member('sucursal'),
  'Negocio id': member('sucursal'),
  sucursal: member('sucursal nombre'),
  'Negocio nombre': branch('sucursal'),
  'Negocio telefono': branch('telefono'),
  'Negocio direccion': branch('direccion'),
  'latitude negocio': branch('latitude'),
  'longitude negocio': branch('longitude'),

  Subtotal: sum('Subtotal'),
  Iva: sum('IVA'),
  Servicio: sum('Servicio'),
  Envio: sum('Envio'),
  Total: sum('Total'),
  Pago: payment,
  'Payment intent': payment,

  Folio: folio,
  Status: STAGE,
  'Time pedido': now,
  TimeSolicitud: now,
  INDEX_Estatus: template('${branch}+${stage}', { branch: member('sucursal'), stage: STAGE }),
  status_timestamp: template('${stage}${now}', { stage: STAGE, now }),
});

/** The fields of a stored order, including those that the store and the driver add. */
export type OrderMember =
  | keyof ReturnType<typeof orderRecord>
  | ('Repartidor id' | 'Chat usuario restaurante' | 'Chat usuario repartidor')
  | ('TimeEnProceso' | 'TimeEnRuta' | 'TimeConcluido');

export const bodies: Bodies = {
  folio: [
    randomNumber(
      { min: '100', max: '999' },
      {
        success: [concat({ value1: now, value2: result() }), runCallback('onFolio', last())],
        onError: [runCallback('onFolio', now)],
      },
    ),
  ],
};
