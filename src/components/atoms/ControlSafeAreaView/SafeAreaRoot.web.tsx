/** Browsers provide the insets through CSS. */
export { Fragment as SafeAreaRoot } from 'react';
