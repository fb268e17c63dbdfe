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

/** Players fail on documents of another shape. */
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
