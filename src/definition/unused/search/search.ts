import { give, given, out, type Steps } from '../../author';
import { ifEmpty } from '../../steps';

const ifNoneFound = (id: string, isSo: boolean) =>
  given(
    id,
    ifEmpty(out('func_xr4GvyALa6L87qUGSdEgHm', 'result.hits'), [give(isSo)], [give(!isSo)]),
  );

export const kept: Steps = [
  ifNoneFound('func_cTWNupJvXsZephEedMa6is', false),
  ifNoneFound('func_pNgU1ybnrQ3Z2ZyDALn2Wf', false),
  ifNoneFound('func_sUJ5Fr2ykDpNB2U5qjMW1f', true),
  ifNoneFound('func_uPDckt4GWnie4xDaZY8CVn', true),
];
