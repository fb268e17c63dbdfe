import type { AtomStyle } from '../ControlView/viewStyle';

/** Caches the result for each style object, because a page has hundreds of texts. */
export function perStyle<Result>(
  compute: (style: AtomStyle, fontFamily: string | undefined) => Result,
) {
  const results = new WeakMap<AtomStyle, { fontFamily?: string; result: Result }>();
  return (style: AtomStyle, fontFamily: string | undefined) => {
    const known = results.get(style);
    if (known && known.fontFamily === fontFamily) return known.result;
    const result = compute(style, fontFamily);
    results.set(style, { fontFamily, result });
    return result;
  };
}
