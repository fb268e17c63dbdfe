import { createContext, useContext } from 'react';

/** Whether the page around a control is the one on top. */
export const PageIsFocusedContext = createContext(false);

export const useControlPageIsFocused = () => useContext(PageIsFocusedContext);
