import { arithmetic, concat, globalFormatter } from '../../src/definition/builtInFunctions';
import {
  button,
  list,
  pageStyle,
  row,
  scroll,
  text,
  view,
} from '../../src/definition/components/elements';
import { buildDefinition } from '../../src/definition/definition';
import { compute, item, last, literal, on, returnValue, type Step } from '../../src/definition/dsl';
import type { PageSource } from '../../src/definition/pageSource';
import { fillList, modify, when } from '../../src/definition/steps';

const definitionOf = (page: Omit<PageSource, 'id' | 'tag' | 'style' | 'initialPage'>) => {
  const source = { id: 'page', tag: 'page', initialPage: true, style: pageStyle(), ...page };
  return buildDefinition({ flows: {}, pages: { bench: source as PageSource } }).definition;
};

export const ROWS = 74;

/** A page with 300 controls: rows of three texts, and a button that changes another text. */
export const shelf = definitionOf({
  controls: [
    scroll(
      {},
      button('Cambiar', { onPress: [modify('changed', 'text', 'Cambiado')] }),
      text('Sin cambio', { id: 'changed' }),
      ...Array.from({ length: ROWS }, (_, at) =>
        row(
          { height: 48, padding: [0, 16], justify: 'between' },
          text(`Producto ${at}`, { color: 'black.700' }),
          text(`$${at}.00`, { bold: true }),
          text('por pieza', { size: 12, color: 'black.500' }),
        ),
      ),
    ),
  ],
});

const products = Array.from({ length: 100 }, (_, at) => ({
  name: `LECHE ENTERA ${at}`,
  price: 20 + at,
  offer: at % 3 ? 0 : 15,
  stock: at % 7,
  unit: 'pieza',
}));

const format = (originType: string, value: ReturnType<typeof item>, targetType: string): Step =>
  globalFormatter({ originData: value, originType, targetType });
const whenOffered = (yes: Step[], no: Step[]) => compute(when(item('offer'), '>', 0, yes, no));
const whenInStock = (yes: Step[], no: Step[]) => compute(when(item('stock'), '>', 0, yes, no));

/** A button fills a list with 100 products. Function records compute nine properties of each. */
export const products100 = definitionOf({
  controls: [
    view(
      { width: '100%', height: '100%' },
      button('Llenar', {
        onPress: [
          fillList(
            literal(products),
            {
              page: 'page',
              list: 'list',
              controls: {
                name: {
                  props: {
                    text: compute(format('string', item('name'), 'titleCase'), returnValue(last())),
                  },
                },
                price: {
                  props: {
                    text: compute(format('number', item('price'), 'money'), returnValue(last())),
                    'style|textDecoration': whenOffered(
                      [returnValue('line-through')],
                      [returnValue('none')],
                    ),
                  },
                },
                offer: {
                  props: {
                    text: compute(format('number', item('offer'), 'money'), returnValue(last())),
                    isHidden: whenOffered([returnValue(false)], [returnValue(true)]),
                  },
                },
                unit: {
                  props: {
                    text: compute(
                      concat({ value1: 'por ', value2: item('unit') }),
                      returnValue(last()),
                    ),
                  },
                },
                saved: {
                  props: {
                    text: compute(
                      arithmetic({ a: item('price'), b: item('offer'), operator: '-' }),
                      returnValue(last()),
                    ),
                  },
                },
                stock: {
                  props: {
                    text: whenInStock([returnValue('Disponible')], [returnValue('Sin stock')]),
                    'style|fontSize': whenInStock([returnValue(12)], [returnValue(14)]),
                  },
                },
              },
            },
            [modify('filled', 'text', 'Lleno')],
          ),
        ],
      }),
      text('Vacío', { id: 'filled' }),
      list(
        { id: 'list', width: '100%', height: '85%' },
        view(
          { id: 'item', width: '100%', height: 72, padding: 8, background: 'white' },
          text('', { id: 'name', bold: true }),
          row(
            {},
            ...['price', 'offer', 'unit', 'saved', 'stock'].map((id) => text('', { id, size: 12 })),
          ),
        ),
      ),
    ),
  ],
  events: [on('onLoad')],
});
