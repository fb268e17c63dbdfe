import { setAppValue } from '../../builtInFunctions';
import { input, runCallback, withId } from '../../dsl';
import type { Bodies } from '../../processes';

/** Stores an input of the process as an app value of the same name. */
const merge = (id: string, key: string) => withId(id, setAppValue({ key, value: input(key) }));

export const bodies: Bodies = {
  mergeLocation: [
    merge('func_xwj3tSimoJscu1dWTXi2LW', 'sucursal'),
    merge('func_4ZpkvdupKhEoPPM2rAM6kS', 'distancia'),
    merge('func_pwYUPSN93yAoSzpU9DwuM8', 'direccion'),
    merge('func_qqKfwWTcGr3NSy6EZLUrgw', 'latitude'),
    merge('func_hYbhFFpJUxVQ3ow6daHwVL', 'longitude'),
    merge('func_7aqcjNqZCkZ4LyMSeMVFkg', 'sucursal nombre'),
    merge('func_wbCHbGGQgkqMrMKCLE2Z6', 'direccionNotas'),
    merge('func_qiqMUYvoKq317StKC6gcDv', 'direccionReferencias'),
    withId('func_g1Ex26TNGQuvMs7ywgh2WS', runCallback('onOK')),
  ],
};
