type Crop = [name: string, group: 'FRUTAS' | 'VERDURAS', picture: string, price: number];

/** Number of crops that are out of season: the first ones in the list. No branch stocks them. */
const OUT_OF_SEASON = 3;
const crops: Crop[] = [
  ['MANGO', 'FRUTAS', 'mango', 39],
  ['DURAZNO', 'FRUTAS', 'peach', 69],
  ['UVA', 'FRUTAS', 'grapes', 79],
  ['MANZANA', 'FRUTAS', 'red-apple', 45],
  ['PERA', 'FRUTAS', 'pear', 48],
  ['NARANJA', 'FRUTAS', 'tangerine', 25],
  ['LIMON', 'FRUTAS', 'lemon', 32],
  ['PLATANO', 'FRUTAS', 'banana', 22],
  ['SANDIA', 'FRUTAS', 'watermelon', 18],
  ['FRESA', 'FRUTAS', 'strawberry', 85],
  ['PIÑA', 'FRUTAS', 'pineapple', 29],
  ['KIWI', 'FRUTAS', 'kiwi-fruit', 89],
  ['JITOMATE', 'VERDURAS', 'tomato', 35],
  ['BERENJENA', 'VERDURAS', 'eggplant', 42],
  ['PAPA', 'VERDURAS', 'potato', 28],
  ['ZANAHORIA', 'VERDURAS', 'carrot', 18],
  ['ELOTE', 'VERDURAS', 'ear-of-corn', 24],
  ['CHILE', 'VERDURAS', 'hot-pepper', 55],
  ['PEPINO', 'VERDURAS', 'cucumber', 27],
  ['LECHUGA', 'VERDURAS', 'leafy-green', 26],
  ['BROCOLI', 'VERDURAS', 'broccoli', 38],
  ['AJO', 'VERDURAS', 'garlic', 98],
  ['CEBOLLA', 'VERDURAS', 'onion', 24],
  ['PIMIENTO', 'VERDURAS', 'bell-pepper', 64],
];

/** Each crop is sold by weight and in packages. `share` is the price relative to one kilogram. */
const packages: [name: string, unit: 'KG' | 'PZ', share: number][] = [
  ['A GRANEL', 'KG', 1],
  ['BOLSA 1 KG', 'PZ', 1.08],
  ['MALLA 2 KG', 'PZ', 2.05],
  ['CHAROLA 500 G', 'PZ', 0.62],
];

/** A category as large as a real one, because some bugs only show in long lists. */
export const greengrocery = packages.flatMap(([name, unit, share], row) =>
  crops.map(([crop, group, picture, price], place) => ({
    code: 301 + row * crops.length + place,
    description: `${crop} ${name}`,
    group,
    unit,
    picture,
    price: Math.round(price * share * 100) / 100,
    stock: place < OUT_OF_SEASON ? 0 : 25,
  })),
);
