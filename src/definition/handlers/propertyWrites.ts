import { given, type Steps, type Value } from '../author';
import { modify } from '../steps';

type Handler = readonly [id: string, control: string, value?: Value, customName?: string];

/** Handlers that each write one property of one control. */
export const write = (property: string, handlers: readonly Handler[]): Steps =>
  handlers.map(([id, target, value, customName]) =>
    given(id, modify(target, property, value), customName),
  );
