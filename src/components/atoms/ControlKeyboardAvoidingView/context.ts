import { createContext } from 'react';

/** Whether a parent already keeps its content above the keyboard. */
export const KeyboardIsAvoidedContext = createContext(false);
