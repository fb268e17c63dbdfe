import { app, given, input, item, last, template, type Steps } from '../author';
import { setAppValue } from '../kinds';
import { buildRecord } from '../steps';
import type { EntryVar } from '../types';

import { COLUMNS, type Column, type ProductRecord } from './productRecord';

/** A product and how its members are read. */
export interface Product {
  record: EntryVar;
  at: (member: keyof ProductRecord) => EntryVar;
  inBranch: (column: Column) => EntryVar;
}

const column = (name: Column) => app('selectores', name);

const product = (read: (at?: string | EntryVar) => EntryVar, within?: string): Product => ({
  record: read(within),
  at: (member) => read(within ? `${within}.${member}` : member),
  inBranch: (name) =>
    read(within ? template(`${within}.\${column}`, { column: column(name) }) : column(name)),
});

/** An item of a list that the product index filled. */
export const itemProduct = product(item);
/** An item of a home section, which holds the product under `Data`. */
export const sectionProduct = product(item, 'Data');
/** A value of the page, or an input of the process. */
export const inputProduct = (value: string, within?: string) =>
  product((at) => input(value, at), within);

/** Runs wherever the branch changes, before anything reads a product. */
export const chooseColumns: Steps = [
  given(
    'k7wtNeyhwBnAuimkTga891',
    buildRecord(
      Object.fromEntries(
        Object.entries(COLUMNS).map(([name, prefix]) => [
          name,
          template(`${prefix}\${sucursal}`, { sucursal: app('sucursal') }),
        ]),
      ),
    ),
  ),
  given(
    'func_8z9DCij56Jovx7YQt7Sz1s',
    setAppValue({ key: 'selectores', value: last() }),
    'selectores',
  ),
];
