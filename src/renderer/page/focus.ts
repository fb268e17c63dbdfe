import { createContext, useContext } from 'react';

/** Whether the page that contains a control is on top. */
export const PageIsFocusedContext = createContext(false);

export const useControlPageIsFocused = () => useContext(PageIsFocusedContext);

/** Whether a menu, a dialog or the like covers the page, so that its fields cannot be typed in. */
export const PageIsCoveredContext = createContext(false);
