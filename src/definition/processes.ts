import type { Process, Steps } from './author';

/**
 * The app's processes. Other apps start them through push messages, so an id never changes. Their
 * steps stand with the flows, which may so call each other in circles.
 */
export const processes = {
  // Sessions, sign-up and the member's data
  sessionStart: {
    id: 'appp_xn6MXf2hGaz5MhNBiPFVEv',
    name: '_AUTH_SesionActual',
    inputs: [],
    answers: ['onError'],
  },
  logIn: {
    id: 'appp_k9TZJu6FQe9D729GdYsncf',
    name: '_AUTH_IniciarSesion',
    inputs: ['Contraseña', 'Email'],
    answers: ['onError'],
  },
  sendCode: {
    id: 'appp_my8uKAMiDq8RTZ7PSg3Lcs',
    name: '_AUTH_EnviarCodigoVerificacion',
    inputs: ['Telefono'],
    answers: ['onEnviado', 'onError'],
  },
  sendCodeAgain: {
    id: 'appp_hDj8vXjaN6KsMYAtB8tEBg',
    name: '__ENVIAR CODIGO _SMS',
    inputs: ['Telefono'],
    answers: [' onEnviado', ' onError'],
  },
  checkCode: {
    id: 'appp_mfovJmyDGqgHjCwYb2zj6T',
    name: '_AUTH_VerificarCodigo',
    inputs: ['Codigo', 'Telefono'],
    answers: ['onError', 'onVerificado'],
  },
  sendCodeFromCloud: {
    id: 'appp_7wUk1Lax2gD3vH45Y3rswk',
    name: 'webhookValidatePhoneViaTwilio',
    inputs: ['channel', 'phone'],
    answers: ['onError', 'onSent'],
    cloud: true,
  },
  checkCodeFromCloud: {
    id: 'appp_45jAwFfgziGtQQkb92Dy3d',
    name: 'webhookVerifyPhoneViaTwilio',
    inputs: ['code', 'phone'],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  testSendCode: {
    id: 'appp_8ZjY6DZQxRJ6V8C9H2kXrC',
    name: 'testValidarSMS',
    inputs: ['channel', 'phone'],
    answers: ['onSuccess'],
    cloud: true,
  },
  sendEmailCode: {
    id: 'appp_gs7sZ6v5LZmbuAMk7cSwnV',
    name: 'webhookSendVerificationEmail',
    inputs: [
      'senderEmail',
      'senderName',
      'subject',
      'templateID',
      'timestampSolicitud',
      'toEmail',
      'toName',
    ],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  checkEmailCode: {
    id: 'appp_hCzRcdFhGGNjmCwD1P5eQe',
    name: 'webhookVerifyEmailCode',
    inputs: ['code', 'databaseIdentifier', 'email'],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  checkClubCard: {
    id: 'appp_ut8bszqL5MFYXziNMixMWd',
    name: '_VerificarTarjetaClub',
    inputs: ['Codigo'],
    answers: ['onCodigo', 'onNoCode'],
  },
  saveClubMember: {
    id: 'appp_vbbMDXzRZNbaVxomXoPEqw',
    name: 'webhookSaveSvMemberVerified',
    inputs: ['dataTarjetahabiente', 'fechaaltat'],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  sendClubFolio: {
    id: 'appp_tytpbkgZJhJRnHRR28gHxM',
    name: 'webhookSendCustomerFolio',
    inputs: ['cardFormat', 'email', 'folio', 'name', 'senderName', 'templateID'],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  noticeRead: {
    id: 'appp_kV2uVfWiFqTfGM2QfqcLJd',
    name: 'Notificacion leida',
    inputs: [],
    answers: [],
  },
  checkUpdate: {
    id: 'appp_fTkLaRZTvhE1nHNnpmLmSN',
    name: 'Verificar Update',
    inputs: [],
    answers: [],
  },
  reportError: {
    id: 'appp_1KndbfV3YNZ6sMWUaNxeYc',
    name: '_Error',
    inputs: ['Error', 'Error_input', 'OS'],
    answers: ['onError', 'onSuccess'],
  },
  saveCustomerSummaries: {
    id: 'appp_gryTwP5Q6mDinqhDzmtHNT',
    name: 'save ts4',
    inputs: [],
    answers: ['onDone'],
  },
  createSheetRows: {
    id: 'appp_tNWrYjTbwq7PnqcbUhrKMR',
    name: 'create sheetson',
    inputs: [],
    answers: ['onDone'],
    cloud: true,
  },
  refreshFeaturedCategories: {
    id: 'appp_dhPkSooBjDxW8nX4vQ23Eb',
    name: 'Actualizar categorias destacadas',
    inputs: [],
    answers: ['Exito'],
    cloud: true,
  },

  // What all pages share
  showLoader: {
    id: 'appp_n5GeDW9QBvq1UNFXnSSagA',
    name: 'Habilitar Loader',
    inputs: [],
    answers: [],
  },
  hideLoader: {
    id: 'appp_KTAAPLERzu2cmbsfxARaD',
    name: 'Inhabilitar Loader',
    inputs: [],
    answers: [],
  },
  alert: {
    id: 'appp_bbTo7Gz62c4b5Ur9kFGLPL',
    name: '_UI_Alerta',
    inputs: ['Title', 'Mensaje'],
    answers: [],
  },
  showControl: {
    id: 'appp_isovmcfsC7kt9bgdodsGP2',
    name: '_ShowControl',
    inputs: ['Control', 'isHidden'],
    answers: [],
  },
  chooseButton: {
    id: 'appp_xaLjLuLKxJTjRGpMYTKoLF',
    name: 'Seleccionar lugar',
    inputs: ['Boton', 'Contenedor'],
    answers: [],
  },
  openProductRecord: {
    id: 'appp_9Yooz63nrxQjT3ufDksvqv',
    name: '_UI_Moficar datos producto',
    inputs: ['Data'],
    answers: [],
  },
  toMoney: {
    id: 'appp_3qN9rg5n5sWqkJqPdmFruF',
    name: '_UTILS_ConvertirMoneda',
    inputs: ['Cantidad'],
    answers: ['onMoneda'],
  },
  toTitleCase: {
    id: 'appp_voMPetcPezYbtg226HQmCi',
    name: '_UTILS_ConvertirCamelCase',
    inputs: ['Valor'],
    answers: ['onCamel'],
  },
  cutText: {
    id: 'appp_ivk9TuYGZ3CnTn3qgMbNKh',
    name: '_UTILS_RecortarTexto',
    inputs: ['NUMERO', 'VALOR'],
    answers: ['onRecortado'],
  },
  currentDay: {
    id: 'appp_veGPgZsitwSk8B9mGMvhGS',
    name: '_getCurrentDay',
    inputs: ['date'],
    answers: ['onCurrentDay', 'onCurrentDayTimestamp'],
  },

  // Branches and addresses
  nearestBranch: {
    id: 'appp_nb2gjSCckwzKrUCFwTbqgY',
    name: 'Encontrar sucursal cercana',
    inputs: ['distancia', 'encontrada', 'latitude', 'longitude', 'sucursal'],
    answers: ['Error', 'Sucursal'],
  },
  branchAreas: {
    id: 'appp_kap8zRe2iKase3siYUj3ZD',
    name: 'Get poligonos por tienda',
    inputs: ['tienda'],
    answers: ['onNoData', 'onPolygons'],
  },
  checkArea: {
    id: 'appp_wgCzZDQzmP7ZYEExq1bt47',
    name: 'Verificar si esta dentro de poligono',
    inputs: ['latitude', 'longitude', 'polygons'],
    answers: ['onInsidePolygons', 'onOutsidePolygons'],
  },
  updateAddress: {
    id: 'appp_3FgjFx2rscS4hAgGQk6vhT',
    name: 'Actualizar direccion actual',
    inputs: [
      'customData',
      'direccion',
      'direccionID',
      'distancia',
      'latitude',
      'longitude',
      'notas',
      'referencias',
    ],
    answers: ['Guardado'],
  },
  addressColour: {
    id: 'appp_rgp4XX73J7cioMzkRbTTth',
    name: 'Resaltar direccion favorita',
    inputs: ['List_item_id', 'direccion_default'],
    answers: ['onColor'],
  },
  mergeLocation: {
    id: 'appp_9mZxHd97nkgkHQDC7y7CXu',
    name: '__MERGE_APP_DATA_LOCATION',
    inputs: [
      'direccion',
      'direccionNotas',
      'direccionReferencias',
      'distancia',
      'latitude',
      'longitude',
      'sucursal',
      'sucursal nombre',
    ],
    answers: ['onOK'],
  },

  // Prices, offers and stock
  branchPrice: {
    id: 'appp_abpFfK4vrp8jN1Zvfm5dMJ',
    name: '_PRECIO_SUCURSAL',
    inputs: [],
    answers: [],
  },
  branchColumn: {
    id: 'appp_9MAGExccSYQHDskHZ6C9fi',
    name: '_UTILS_ConcatenarTiendaAtributo',
    inputs: ['Atributo'],
    answers: ['onConcatenado'],
  },
  checkStock: {
    id: 'appp_4BRoaL1dn7Cw3yrkcighj4',
    name: '_EXISTENCIA_SUCURSAL',
    inputs: ['Producto', 'SEC_LENGTH'],
    answers: ['onExistencia', 'onSinStock', 'onOcultar'],
  },
  offerPrice: {
    id: 'appp_f8zFR7auC4HurHrxreztNn',
    name: '___OBTENER_PRECIO_OFERTA',
    inputs: ['Producto'],
    answers: ['onUnico', 'onPrice', 'onEmpty'],
  },
  offerPriceByStep: {
    id: 'appp_sp5aE4uv8psrKmBjAMpfvf',
    name: '_UTIL_ObtenerPrecioOferta',
    inputs: ['Producto'],
    answers: ['onUnico', 'onPrice', 'onEmpty'],
  },
  ribbon: {
    id: 'appp_vCoeP9PfncdzMMSFkFqPxJ',
    name: '_getRibbonTipoOferta',
    inputs: ['producto'],
    answers: ['onRibbon'],
  },
  offerDecoration: {
    id: 'appp_hgUNYE5ZyzJJxtc7xQnPGR',
    name: '_getTipoOferta',
    inputs: ['producto'],
    answers: ['onBonificacion', 'else'],
  },
  priceDecoration: {
    id: 'appp_sBaV2s9unvPogZbF6zvNbx',
    name: '_tipoOfertaTextDecoration',
    inputs: ['producto'],
    answers: ['onDone'],
  },
  bonusText: {
    id: 'appp_oDHV7RRnup3w7V1MuALD5A',
    name: '_textoBonificacion',
    inputs: ['precio', 'producto'],
    answers: ['onDone', 'onSeccion'],
  },

  // Catalogue
  hideSections: {
    id: 'appp_nLcESmWm8fHW5K4KijbPsv',
    name: 'Ocultar secciones',
    inputs: ['SEC_Productos', 'Sec_list', 'sec_length', 'sec_text'],
    answers: ['onHide', 'onShow'],
  },
  openBanner: {
    id: 'appp_b6yBWd6dQJTMVFZTzAdtMu',
    name: '_UI_ClickBanner',
    inputs: ['BannerID', 'Tipo'],
    answers: [],
  },
  openProduct: {
    id: 'appp_v7AuyyfdfdGQgA2ziR57q3',
    name: '__PRODUCTOS__',
    inputs: ['productos', 'objectID', 'desdeCodigoBarras', 'CantidadInicio'],
    answers: [],
  },
  renderProducts: {
    id: 'appp_acc6zdKMH4ZespkacCVpoS',
    name: '_RenderProducts',
    inputs: ['Products'],
    answers: ['onSuccess'],
  },
  picture: {
    id: 'appp_3sP5CrCnsbGjaiJFusvxL2',
    name: '__IMAGEN',
    inputs: ['CODIGO'],
    answers: ['onImagen'],
  },
  pictureOrDefault: {
    id: 'appp_7rDUoQu6U1fGX7y2Cgkuvj',
    name: 'Imagen URL',
    inputs: ['codigo'],
    answers: ['urlImagen'],
  },
  defaultPicture: {
    id: 'appp_wvfUnQTFEMzVKsMpSPTbyg',
    name: 'Imagen default',
    inputs: ['hasimage'],
    answers: [],
  },
  resizePicture: {
    id: 'appp_veZ7bJTd1897NTjMMLppqE',
    name: 'Redimensionar imagen',
    inputs: ['Size', 'categoria', 'id', 'original image', 'resized image'],
    answers: ['SRC'],
  },
  isFavourite: {
    id: 'appp_2M6qyGr4zXmJ6cS5iHNSAY',
    name: '_FAVORITO_EsFavorito',
    inputs: ['ProductoID'],
    answers: ['onIcono'],
  },
  productSheet: {
    id: 'appp_a5n3UTSzoapWnADPyuFLbB',
    name: 'widgetsInfocode',
    inputs: ['gtin', 'section'],
    answers: ['onWidget'],
  },

  // Search
  search: {
    id: 'appp_trzEiw8hgHgiUqejshocc4',
    name: '__SEARCH__',
    inputs: [
      'QUERY',
      'CATEGORIA',
      'Categoria_activa',
      'PAGINA_ACTUAL',
      'busqueda_scroll',
      'clear',
      'baseQuery',
      'TIPO_CATEGORIA',
      'busqueda',
    ],
    answers: ['nbHits', 'nbPage'],
  },
  searchAll: {
    id: 'appp_rnmDbq6GQbjd1RrHQ3Y1ph',
    name: 'Buscar productos sin categoria',
    inputs: ['query', 'clear', 'pagina_actual', 'busqueda_scroll'],
    answers: ['nbHits', 'nbPages'],
  },
  searchCategory: {
    id: 'appp_isBeubcE9J2e6rJ21ZS7sN',
    name: 'Buscar productos',
    inputs: ['categoria', 'categoriaFilter', 'query', 'pagina', 'filter'],
    answers: ['Resultado', 'Empty'],
  },
  fillSearchList: {
    id: 'appp_6Z5hipHZxMMUV1jnFuK8bR',
    name: '_UI_LlenarListaBusqueda',
    inputs: ['Data'],
    answers: [],
  },
  saveRecentSearch: {
    id: 'appp_rGGbMaGDKaQxezBYgkPKPu',
    name: 'Guardar búsquedas recientes',
    inputs: ['query', 'nbHits', 'busqueda_scroll'],
    answers: ['onSuccess'],
  },
  searchScannedCode: {
    id: 'appp_1sYNGuHMiv2uxxLDAkGvzY',
    name: '_BUSCAR_CodigoBarras',
    inputs: ['Lectura', 'desdeMenu'],
    answers: [],
  },
  openProductByCode: {
    id: 'appp_81aPXckWQcYSGH4AZKtoCp',
    name: 'Buscar codigo de barras',
    inputs: ['Codigo'],
    answers: [],
  },

  // Cart
  quantityPrice: {
    id: 'appp_r1ckPCb372wEcJFFFVwPnc',
    name: '_CARRITO_CalcularPrecioCantidad',
    inputs: ['cantidad', 'cantidadSuma', 'precio', 'stock'],
    answers: ['onCantidad', 'onPrecio', 'onUnidad', 'onCantidadGramos'],
  },
  piecePrice: {
    id: 'appp_wqVpY3SpJ7J2V9uNZw8kwA',
    name: '_Precio_Pieza',
    inputs: ['Data'],
    answers: ['onPrice'],
  },
  clearQuantity: {
    id: 'appp_83yHN8jPgr5MoRhhzwVszH',
    name: '__LIMPIAR_CANTIDAD_UNIDAD',
    inputs: ['Cantidad', 'CantidadUnidad'],
    answers: ['onNext', 'onOk'],
  },
  quantityUnit: {
    id: 'appp_vGp4tEUVaYuY1QLhJT6wgM',
    name: '_TipoUnidad',
    inputs: ['Cantidad', 'Unidad'],
    answers: ['onUnidad'],
  },
  lineTotal: {
    id: 'appp_a4D8gCTZ2sUVVCycprcgVC',
    name: 'Calcular Total',
    inputs: ['Cantidad', 'Precio'],
    answers: ['Total'],
  },
  validateCart: {
    id: 'appp_hYv3Aj4MyRwwKEzTUfDGT3',
    name: '_CARRITO_ValidarProductos',
    inputs: [],
    answers: [],
  },
  cartCount: {
    id: 'appp_hg5RVVJiadDMTZBdzMLd12',
    name: 'Cantidad de productos en el carrito',
    inputs: [],
    answers: ['Cantidad'],
  },
  orderAgain: {
    id: 'appp_dhFmPVRKYCQE3cFgyVufj9',
    name: '__VOLVER_PEDIR',
    inputs: ['Carrito'],
    answers: ['onOk', 'onError'],
  },

  // Checkout
  serviceFee: {
    id: 'appp_24sGsFfweqPezgaUvLtdEK',
    name: 'Calcular Servicio',
    inputs: ['Subtotal'],
    answers: ['Resultado'],
  },
  shippingCost: {
    id: 'appp_7q9Y57cSWrtjrFw9M1EpBd',
    name: 'Calcular envio',
    inputs: ['Negocio id', 'Subtotal'],
    answers: ['Costo', 'onError'],
  },
  shippingRule: {
    id: 'appp_8DD77M84aVM4WGmHMCMfTN',
    name: '__REGLAS_PRECIOS_ENVIO',
    inputs: ['Cantidad'],
    answers: ['onPrecio'],
  },
  deliveryTime: {
    id: 'appp_3kVryifxb6sPBzXPKWJBwS',
    name: '__CALCULAR_TIEMPO_ENTREGA',
    inputs: ['Carrito'],
    answers: ['onTiempo'],
  },
  withinHours: {
    id: 'appp_eoS5exfx2EVaVwUXGfY2ad',
    name: 'Calcular dentro horario',
    inputs: ['timestamp'],
    answers: ['onInTime'],
  },
  isOpen: {
    id: 'appp_g9o2mbA5FpAeZxUYiipJZJ',
    name: 'Esta abierto el negocio',
    inputs: ['Horarios'],
    answers: ['Abierto', 'Cerrado'],
  },
  checkBranchHours: {
    id: 'appp_ms854dSPAfMwvzNxfb6h8U',
    name: '_UTILS_VerificarHorarioSucursal',
    inputs: [],
    answers: ['onAbierto', 'onCerrado'],
  },
  validateCoupon: {
    id: 'appp_edkPaUKDksq1wN9H8MkvyX',
    name: 'validarCupon',
    inputs: ['cupon', 'subtotal', 'sucursal'],
    answers: ['onValid', 'onInvalid', 'onError'],
  },
  redeemCoupon: {
    id: 'appp_jhBCPCi2fSuUz7vLgzoXvh',
    name: 'canjearCupon',
    inputs: ['dataCupon'],
    answers: ['onSuccess'],
  },
  pay: {
    id: 'appp_baZqmey1uam9MjxujDmhco',
    name: '_PAGO_RealizarCobro',
    inputs: ['MetodoPago', 'PagoID', 'Total'],
    answers: ['onError', 'onPagoID'],
  },
  chargeCard: {
    id: 'appp_tdBTFeddPUwSVGjXLNvCcd',
    name: 'Relizar pago Conekta',
    inputs: ['total'],
    answers: ['onError', 'onSuccess'],
  },
  folio: {
    id: 'appp_mc5Js9VoJ8AqUScvyC22tG',
    name: '__GENERAR__FOLIO',
    inputs: [],
    answers: ['onFolio'],
  },
  notifyStore: {
    id: 'appp_a3LZs6TRdFHoBnWnTDN8dQ',
    name: 'Notificar nuevo pedido',
    inputs: ['Negocio id', 'id pedido'],
    answers: [],
  },

  // Saved cards
  paymentCustomer: {
    id: 'appp_gwzGa3cky8PHg6FH6cjedd',
    name: 'Verificar Usuario Conekta',
    inputs: [],
    answers: ['Error', 'Exito'],
  },
  cardScript: {
    id: 'appp_qfXveg3JUBTZfMtabi6XCS',
    name: 'Preparar Javascript Injected',
    inputs: ['CVV', 'Fecha_de_vencimiento', 'nombre_del_titular', 'numero_tarjeta'],
    answers: ['onSucces'],
  },
  registerCard: {
    id: 'appp_xexKTpvnxrRNhjCbNNzVZ3',
    name: 'Registrar Tarjeta Conekta',
    inputs: ['Conekta_ID', 'Token'],
    answers: ['onError', 'onSuccess'],
    cloud: true,
  },
  listCards: {
    id: 'appp_tGfe8BWWm5hhr8qKJ1Tc4G',
    name: 'Listar tarjetas Conekta',
    inputs: ['conekta_id'],
    answers: ['onError', 'onSucces'],
    cloud: true,
  },
  setPaymentMethod: {
    id: 'appp_uZQinHvVHBY7PV6MdqNEVz',
    name: 'Actualizar metodo de pago default',
    inputs: ['brand', 'id pago', 'last4'],
    answers: ['Error', 'Exito'],
  },
  paymentIcon: {
    id: 'appp_p2yy6STY9EyckYy6Kd3gD8',
    name: '_UTILS_ObtenerIconoMetodoPago',
    inputs: ['Metodo'],
    answers: ['onIcono'],
  },
  secondServiceCustomer: {
    id: 'appp_o2Thav5ZT8eU8pVuzNv4gn',
    name: 'Verificar ususario en stripe',
    inputs: [],
    answers: ['Error', 'Exito'],
  },
  secondServiceCard: {
    id: 'appp_bkQC94wYJLf7hk3Buk7BmD',
    name: 'Registrar la tarjeta',
    inputs: ['cp', 'cvv', 'fecha vencimiento', 'nombre titular', 'numero'],
    answers: ['Error', 'Exito'],
  },

  // Orders
  openOrder: {
    id: 'appp_kqP4sUBTdCLsGLetNGwADg',
    name: '_AbrirPedido',
    inputs: ['PedidoID'],
    answers: [],
  },
  openChat: {
    id: 'appp_fzgEK1GixsVpVUHgShCssu',
    name: 'Nuevo mensaje',
    inputs: ['Negocio id', 'Repartidor id', 'orden id'],
    answers: [],
  },
  askForRating: {
    id: 'appp_hJ7pwmtMnFaU2azoQ7RB4L',
    name: 'Verificar calificacion pendiente',
    inputs: [],
    answers: [],
  },
  pendingRatings: {
    id: 'appp_qR985sWXdygPN4BcjdibZ9',
    name: 'Calificaciones pendientes',
    inputs: [],
    answers: [],
  },
  fillStars: {
    id: 'appp_umVrE3763G3Rbbwh5diqDL',
    name: 'Estrellas',
    inputs: ['Contenedor', 'Valor'],
    answers: [],
  },
} as const satisfies Record<string, Process>;

export type ProcessKey = keyof typeof processes;

/** The steps of the processes that a flow's file holds. */
export type Bodies = Partial<Record<ProcessKey, Steps>>;
