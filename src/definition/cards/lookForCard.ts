import { call, memberData, result, type Steps, type Value } from '../dsl';
import { processes } from '../processes';
import { runScript } from '../steps';

/** Checks whether a card still exists, because the member may have deleted it on another phone. */
export const lookForCard = (id: Value, found: Record<'there' | 'gone' | 'unknown', Steps>) =>
  call(
    processes.listCards,
    { conekta_id: memberData('conektaID') },
    {
      onError: found.unknown,
      onSucces: [
        runScript(
          "corvane.fn.callCallback(args.cards.some(({ id }) => id === args.id) ? 'there' : 'gone');",
          { cards: result(), id },
          { gone: found.gone, there: found.there },
        ),
      ],
    },
  );
