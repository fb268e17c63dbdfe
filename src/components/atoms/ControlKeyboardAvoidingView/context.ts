import { createContext } from 'react';

/** Whether what is drawn inside ends above the keyboard already. */
export const KeyboardIsAvoidedContext = createContext(false);
