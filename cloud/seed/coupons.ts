const DAY = 24 * 60 * 60 * 1000;

/** One coupon for each reason to refuse a code, and one that works. */
export function buildCoupons(now: number) {
  const usual = {
    cantidadDeCanjesTotal: 100,
    cantidadDeCanjesPorUsuario: 1,
    minimoDeCompra: 0,
    descuentoCompra: 0,
    descuentoEnvio: 10,
    fechaInicio: now - 30 * DAY,
    fechaFin: now + 3650 * DAY,
  };
  const special: Record<string, object> = {
    ENVIO15: { descuentoEnvio: 15, minimoDeCompra: 200 },
    VENCIDO: { fechaFin: now - DAY },
    FUTURO: { fechaInicio: Date.UTC(2090, 0, 1), fechaFin: Date.UTC(2100, 0, 1) },
    MIN1000: { minimoDeCompra: 1000 },
    AGOTADO: { cantidadDeCanjesTotal: -1 },
    USADO: { CuponesCanjeados: { ana: { nombre: 'Ana López', vecesCanjeadas: 1 } } },
    NORTE: { sucursal: '7125' },
  };
  return Object.fromEntries(
    Object.entries(special).map(([nombre, own]) => [nombre, { ...usual, ...own, nombre }]),
  );
}
