import type { BuildOrders, FunctionRecord } from './types';

/**
 * Puts each record next to those that name it. Ids are random letters: only near repetitions of
 * one let the app's script shrink on its way to the phone.
 */
export function inRunningOrder(definition: BuildOrders): BuildOrders {
  const { functions = {}, pages, menus, appProcesses } = definition;
  const ordered = new Map<string, FunctionRecord>();
  const follow = (value: unknown): void => {
    if (typeof value === 'string') {
      const record = Object.hasOwn(functions, value) ? functions[value] : undefined;
      if (!record || ordered.has(value)) return;
      ordered.set(value, record);
      follow(record);
    } else if (value && typeof value === 'object') {
      Object.values(value).forEach(follow);
    }
  };
  [pages, menus, appProcesses, Object.keys(functions)].forEach(follow);
  return { ...definition, functions: Object.fromEntries(ordered) };
}
