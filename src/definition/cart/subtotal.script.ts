/** Lines that read $26.99 and $24.98 must not add up to $51.96. */
export const toCents = (amount: number) => Math.round(Number((amount * 100).toPrecision(15))) / 100;

export const roundAmount = ({ amount }: { amount: number }) => toCents(amount);
