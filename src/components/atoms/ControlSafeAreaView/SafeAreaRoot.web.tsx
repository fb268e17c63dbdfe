/** Adds nothing around the app, because browsers provide the safe-area insets through CSS. */
export { Fragment as SafeAreaRoot } from 'react';
