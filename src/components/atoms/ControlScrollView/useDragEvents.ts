import type { UseDragEvents } from './useDragEvents.types';

export const useDragEvents: UseDragEvents = (_list, handlers) => handlers;
