import { setAppValue } from '../builtInFunctions';
import { appValue, input, item, last, template, withId, type Steps } from '../dsl';
import { buildRecord } from '../steps';
import type { EntryVar } from '../types';

import { COLUMNS, type Column, type IndexedProduct } from './productRecord';

/** A product record, and functions that return its fields. */
export interface Product {
  record: EntryVar;
  at: (member: keyof IndexedProduct) => EntryVar;
  /** Returns a field that differs by branch, such as the price, for the chosen branch. */
  inBranch: (column: Column) => EntryVar;
}

const column = (name: Column) => appValue('selectores', name);

const product = (read: (at?: string | EntryVar) => EntryVar, within?: string): Product => ({
  record: read(within),
  at: (member) => read(within ? `${within}.${member}` : member),
  inBranch: (name) =>
    read(within ? template(`${within}.\${column}`, { column: column(name) }) : column(name)),
});

/** The product of a list item that comes from the product index, such as a search result. */
export const itemProduct = product(item);
/** The product of a list item on the home page. The item's data contains it under `Data`. */
export const sectionProduct = product(item, 'Data');
/**
 * Reads a product from the page value with this name. In the steps of a process, reads it from the
 * input with this name.
 */
export const inputProduct = (value: string, within?: string) =>
  product((at) => input(value, at), within);

/**
 * Sets the column names of the chosen branch. Has to run after each change of branch, because other
 * steps find prices and stock by these names.
 */
export const chooseColumns: Steps = [
  withId(
    'k7wtNeyhwBnAuimkTga891',
    buildRecord(
      Object.fromEntries(
        Object.entries(COLUMNS).map(([name, prefix]) => [
          name,
          template(`${prefix}\${sucursal}`, { sucursal: appValue('sucursal') }),
        ]),
      ),
    ),
  ),
  withId(
    'func_8z9DCij56Jovx7YQt7Sz1s',
    setAppValue({ key: 'selectores', value: last() }),
    'selectores',
  ),
];
