/** Tells screen readers whether one of several options is chosen, in browsers and on phones. */
export const choiceState = (isChosen?: boolean) =>
  isChosen === undefined
    ? undefined
    : { 'aria-pressed': isChosen, accessibilityState: { selected: isChosen } };
