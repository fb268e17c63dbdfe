import { concat, globalFormatter } from '../../builtInFunctions';
import { appValue, disabled, object, out, returnValue, withId, type Steps } from '../../dsl';
import { SEARCH } from '../../search/startSearch';

/** Ends a `compute` with the output of an earlier step. */
const gives = (id: string, from: string) => withId(id, returnValue(out(from)));

export const kept: Steps = [
  withId(
    'func_4KRPHMKDeVnKGnv99YzvGw',
    concat({
      value1: out(SEARCH, 'nbPages'),
      value2: ' de ',
      value3: out(SEARCH, 'nbHits'),
      valueDynamic: object({ text: ' Resultado(s)' }),
    }),
    'resultados',
  ),
  gives('func_7oWck22WWbfDrjZshniPCn', 'func_4KRPHMKDeVnKGnv99YzvGw'),
  gives('func_38nSH751MuTsxx6DPMfmm6', 'func_ckpANbVofHJYJCjzTUd8gc'),
  gives('func_fU5KKdejKwC9mMR8enDQhh', 'func_rYgQAM8iBGNQkWMposwfUe'),
  gives('func_66bGSi6oxnhVo2TJK1p2vY', 'func_nPvctPEYnFd6oqDNaNQTaM'),
  gives('func_ktJYU5Bsujo4gktFzQ4THx', 'func_v5om9xVmuTjHVpmJu6JeG'),
  disabled(
    withId(
      'func_fYkeBVJXaYoN1KowpM8Upu',
      globalFormatter({
        originData: appValue('productos'),
        originType: 'array',
        originTypeDetail: out('func_x8Ajy797pUFPSm442bu6uT', 'result.hits'),
        targetType: 'contactArrays',
      }),
      'Products + new products',
    ),
  ),
];
