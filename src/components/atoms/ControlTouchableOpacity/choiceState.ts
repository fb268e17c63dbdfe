/** Of a button among which shoppers choose, in browsers' words and in phones'. */
export const choiceState = (isChosen?: boolean) =>
  isChosen === undefined
    ? undefined
    : { 'aria-pressed': isChosen, accessibilityState: { selected: isChosen } };
