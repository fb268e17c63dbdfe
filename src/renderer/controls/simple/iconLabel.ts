import type { Icon } from '@/definition/controlRecords';

/** Icons that are always the only content of their button, so they need a label. */
const ALONE = new Map<unknown, string>([
  ['add', 'Agregar uno'],
  ['arrow_back', 'Volver'],
  ['cancel', 'Borrar'],
  ['close', 'Cerrar'],
  ['delete_outline', 'Eliminar'],
  ['menu', 'Menú'],
  ['remove', 'Quitar uno'],
  ['shopping_cart', 'Carrito'],
  ['visibility', 'Mostrar la contraseña'],
  ['visibility_off', 'Ocultar la contraseña'],
]);

/** Icons that also appear beside a text. They only need a label if they are buttons themselves. */
const PRESSED = new Map<unknown, string>([
  ['chat', 'Chat'],
  ['edit', 'Editar'],
  ['favorite', 'Quitar de favoritos'],
  ['favorite_border', 'Agregar a favoritos'],
  ['info_outline', 'Información'],
  ['qr_code_scanner', 'Escanear código'],
]);

const STARS = new Set<unknown>(['star', 'star_border']);

/** Returns what a press on the icon does, for screen readers. */
export function iconLabelOf({ src, name, label: own }: Icon, isButton: boolean) {
  const label = own ?? ALONE.get(src?.name);
  if (label || !isButton) return label;
  return STARS.has(src?.name) && name ? `Calificar con ${name}` : PRESSED.get(src?.name);
}
