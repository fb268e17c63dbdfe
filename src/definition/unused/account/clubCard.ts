import { cardPicture, drawnCard, openCardPicture } from '../../account/clubCard';
import { notStoredResponse, storedResponse } from '../../account/clubCloud';
import { returnValue, withId, type Steps } from '../../dsl';
import { pages } from '../../pageIds';
import { push, when } from '../../steps';

export const kept: Steps = [
  ...[
    'func_e9upqb6cGucPraFHr7Rzvd',
    'func_jLX43qqfaMunu5Cd1AFYzN',
    'func_koRfredHFN7gd5e1HRSMVp',
  ].map((id) => openCardPicture(id)),
  openCardPicture(
    '32bzmmhT5uBJerEUxNUwKJ',
    withId('ksZwUJR3NUr21Kmei7qBbG', push(pages.clubCard, { from_cart: true })),
  ),
  withId(
    'func_iFCt5UKbM7CXz5uvYcnaQQ',
    when(cardPicture, '==', drawnCard, [returnValue()], [returnValue(cardPicture)]),
  ),
  withId('func_rEZu4ZaS4vEEETDYHYmyen', storedResponse),
  withId('9Chcak2BgNM8dJWh3v6xyF', notStoredResponse),
];
