import { cardPicture, drawnCard, openCardPicture } from '../../account/clubCard';
import { notStored, stored } from '../../account/clubCloud';
import { give, given, type Steps } from '../../author';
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
    given('ksZwUJR3NUr21Kmei7qBbG', push(pages.clubCard, { from_cart: true })),
  ),
  given(
    'func_iFCt5UKbM7CXz5uvYcnaQQ',
    when(cardPicture, '==', drawnCard, [give()], [give(cardPicture)]),
  ),
  given('func_rEZu4ZaS4vEEETDYHYmyen', stored),
  given('9Chcak2BgNM8dJWh3v6xyF', notStored),
];
