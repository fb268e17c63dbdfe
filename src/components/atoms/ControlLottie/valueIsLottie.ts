import {
  valueIsArrayOfAssertion,
  valueIsNumber,
  valueIsShapeAssertion,
  valueIsString,
  valueIsUndefinedOr,
  type UnknownRecord,
} from '@/shell/values';

export const valueIsLottieShapeLayer = valueIsShapeAssertion({
  ty: valueIsNumber,
  ddd: valueIsNumber,
  ind: valueIsNumber,
  bm: valueIsNumber,
  ao: valueIsNumber,
});

/** Checks the fields that the players rely on: they crash on other documents. */
export const valueIsLottie = valueIsShapeAssertion({
  op: valueIsNumber,
  fr: valueIsNumber,
  w: valueIsNumber,
  h: valueIsNumber,
  ddd: valueIsNumber,
  v: valueIsString,
  nm: valueIsUndefinedOr(valueIsString),
  layers: valueIsArrayOfAssertion(valueIsLottieShapeLayer),
}) as (value: unknown) => value is UnknownRecord;
