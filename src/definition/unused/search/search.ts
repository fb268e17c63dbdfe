import { buildSettings } from '@/shell/buildSettings';

import { globalFormatter, setAppValue } from '../../builtInFunctions';
import { controls } from '../../controlIds';
import {
  appValue,
  as,
  compute,
  input,
  out,
  returnValue,
  runCallback,
  withId,
  type Steps,
} from '../../dsl';
import type { Bodies } from '../../processes';
import { noProducts } from '../../search/filters';
import { showProducts } from '../../search/results';
import { saveSearch, showFailure, showListOrEmpty } from '../../search/search';
import { algolia } from '../../services/algolia';
import { closeLoader, ifEmpty, show } from '../../steps';

const { search } = controls;

const FOUND_EVERYWHERE = 'func_xr4GvyALa6L87qUGSdEgHm';

const ifNoneFound = (id: string, isSo: boolean) =>
  withId(
    id,
    ifEmpty(out(FOUND_EVERYWHERE, 'result.hits'), [returnValue(isSo)], [returnValue(!isSo)]),
  );

export const kept: Steps = [
  ifNoneFound('func_cTWNupJvXsZephEedMa6is', false),
  ifNoneFound('func_pNgU1ybnrQ3Z2ZyDALn2Wf', false),
  ifNoneFound('func_sUJ5Fr2ykDpNB2U5qjMW1f', true),
  ifNoneFound('func_uPDckt4GWnie4xDaZY8CVn', true),
];

/** Appends the new products to those found so far, and returns them all. */
const joinedProducts = compute(
  withId(
    'func_7gxcd5nAucyd4JMmqagfyF',
    ifEmpty(
      appValue('productos'),
      [
        setAppValue({ key: 'productos', value: out(FOUND_EVERYWHERE, 'result.hits') }),
        returnValue(out(FOUND_EVERYWHERE, 'result.hits')),
      ],
      [
        as(
          'joined',
          globalFormatter({
            originData: appValue('productos'),
            originType: 'array',
            originTypeDetail: out(FOUND_EVERYWHERE, 'result.hits'),
            targetType: 'contactArrays',
          }),
        ),
        withId(
          'func_vTA6ejgTRs4N4rJGRyu4nK',
          setAppValue({ key: 'productos', value: out('joined') }),
        ),
        returnValue(out('joined')),
      ],
    ),
  ),
);

export const bodies: Bodies = {
  searchAll: [
    ifEmpty(input('clear'), undefined, [setAppValue({ key: 'productos', value: noProducts })]),
    withId(
      FOUND_EVERYWHERE,
      algolia.search(
        {
          indexName: buildSettings.productIndex,
          query: input('query'),
          filters: appValue('baseQuery'),
          'page to retrive': input('pagina_actual'),
        },
        {
          success: [
            runCallback('nbPages', out(FOUND_EVERYWHERE, 'result.nbPages')),
            runCallback('nbHits', out(FOUND_EVERYWHERE, 'result.nbHits')),
            setAppValue({ key: 'page', value: out(FOUND_EVERYWHERE, 'result.page') }),
            showProducts(joinedProducts, [showListOrEmpty, closeLoader()], 'CATEGORIAAPP'),
            show(search.header),
            saveSearch(input('query'), out(FOUND_EVERYWHERE, 'result.nbHits')),
          ],
          error: showFailure,
        },
      ),
    ),
  ],
};
