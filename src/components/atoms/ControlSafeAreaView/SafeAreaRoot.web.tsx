/** Browsers keep the insets in the style sheet. */
export { Fragment as SafeAreaRoot } from 'react';
