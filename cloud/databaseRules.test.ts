/** @jest-environment node */
import { buildSettings } from '@/shell/buildSettings';

import type { Query } from './databaseQuery';
import { isAllowed } from './databaseRules';
import { applyChanges, segments } from './databaseTree';
import { seed } from './seed/seed';

const { appId, projectId, otherApps } = buildSettings;
const project = `projects/${projectId}`;
const member = (app: string, uid: string) => `${project}/apps/${app}/members/${uid}`;
const root = seed('http://cloud', Date.now()).data;
const own = (i: string, uid: string): Query => ({ i, sp: uid, ep: uid });

test.each<[string, string, Query | undefined, boolean]>([
  ['', 'data/Productos', undefined, true],
  ['', 'data/Tiendas/7120/telefono', undefined, true],
  ['', 'data', undefined, false],
  ['', 'data/Pedidos', undefined, false],
  ['', 'data/Pedidos', own('Cliente id', ''), false],
  ['', 'data/Pedidos/demo-entrega', undefined, false],
  ['ana', 'data/Pedidos', own('Cliente id', 'ana'), true],
  ['ana', 'data/Pedidos', own('Cliente id', 'bruno'), false],
  ['ana', 'data/Pedidos', { i: 'Cliente id', sp: 'ana' }, false],
  ['ana', 'data/Pedidos/demo-entrega/Status', undefined, true],
  ['ana', 'data/Pedidos/demo-bruno', undefined, false],
  ['ana', 'data/Direcciones/bruno/Direcciones', undefined, false],
  ['ana', 'data/verificacionEmail', undefined, false],
  ['bruno', 'data/Cupones/USADO', { i: '.key', sp: 'a' }, true],
  ['bruno', 'data/Cupones/USADO', undefined, false],
  ['bruno', 'data/Cupones/USADO', { i: '.key' }, false],
  ['bruno', 'data/Cupones/USADO/CuponesCanjeados', undefined, false],
  ['bruno', 'data/Cupones/USADO/CuponesCanjeados/ana', undefined, false],
  ['ana', 'data/Cupones/USADO/CuponesCanjeados/ana', undefined, true],
  ['ana', 'data/Cupones', { i: '.key', sp: 'a' }, false],
  ['ana', `apps/${appId}/members/bruno`, undefined, false],
  ['ana', `apps/${otherApps.store}/members`, undefined, true],
  ['', `apps/${otherApps.store}/members`, undefined, false],
  ['adm-centro', 'data/Pedidos', undefined, true],
])('"%s" reads %s by %j: %s', (uid, path, query, allowed) => {
  const place = segments(`${project}/${path}`);
  expect(isAllowed({ uid, path: place, query, root })).toBe(allowed);
});

const order = { 'Cliente id': 'ana', Status: 'Solicitud' };

test.each<[string, string, unknown, boolean]>([
  ['ana', `${project}/data/Pedidos/nuevo`, order, true],
  ['bruno', `${project}/data/Pedidos/nuevo`, order, false],
  ['', `${project}/data/Pedidos/nuevo`, { ...order, 'Cliente id': '' }, false],
  ['ana', `${project}/data/Pedidos/demo-bruno/Cliente id`, 'ana', false],
  ['ana', `${project}/data/Pedidos/demo-hecho/Total`, 1, false],
  ['ana', `${project}/data/Pedidos/demo-hecho/Chat usuario repartidor/1`, { Time: 1 }, true],
  ['ana', `${project}/data/Pedidos`, null, false],
  ['ana', `${project}/data/Pedidos Completados/demo-hecho/Cliente calificacion`, '2', true],
  ['ana', `${project}/data/Pedidos Completados/demo-hecho/Repartidor nombre`, 'X', false],
  ['ana', `${project}/data/Cupones/ENVIO15/CuponesCanjeados/ana/vecesCanjeadas`, 1, true],
  ['ana', `${project}/data/Cupones/ENVIO15/descuentoEnvio`, 100, false],
  ['ana', `${project}/data/Productos/750000000104/PRECIO_7120`, 1, false],
  ['', `${project}/data/ErroresAppCliente/1`, 'Error 600', true],
  ['ana', `${member(appId, 'ana')}/customData/sucursal`, '7125', true],
  ['ana', `${member(appId, 'bruno')}/customData/sucursal`, '7125', false],
  ['ana', `${member(otherApps.store, 'ana')}/customData/root`, 'ok', false],
  ['adm-root', `${project}/data/Tiendas/7120/telefono`, '1', true],
])('"%s" writes %s: %j, %s', (uid, path, value, allowed) => {
  const place = segments(path);
  const rootAfter = applyChanges(root, [{ path: place, value }], 0);
  expect(isAllowed({ uid, path: place, root, rootAfter })).toBe(allowed);
});
