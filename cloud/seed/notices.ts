import moment from 'moment';

const notices = {
  'aviso-1': {
    Titulo: 'Frescura de la semana',
    Mensaje: 'Frutas y verduras recién llegadas a tu sucursal.',
  },
  'aviso-2': {
    Titulo: 'Tu tarjeta club',
    Mensaje: 'Regístrala en la app y acumula bonificaciones.',
  },
};

/** The app shows a notice on one day only, so the demo notices always have the date of today. */
export const buildNotices = (now: number) =>
  Object.fromEntries(
    Object.entries(notices).map(([id, notice]) => [
      id,
      { ...notice, Fecha: moment(now).format('DD-MM-YYYY'), Visualizaciones: 0 },
    ]),
  );
