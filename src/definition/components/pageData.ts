import { control, input, withId, type Step, type Steps } from '../dsl';
import { recordId } from '../ids';
import { closeLoader, hide, ifEmpty, set, show, when } from '../steps';

import { button, icon, text, textButton, view } from './elements';
import { emptyState, smallEmptyState } from './emptyStates';

interface Place {
  /**
   * The control to show while the page's data is loading: the list that the data will fill, or a
   * `waitingView`, which `successProcess` and `onNoData` have to hide.
   */
  waiting: string;
  /** The control to show after loading has failed. */
  failed: string;
}

/** Name of the page value that is true once data is shown. Failed reloads then keep this data. */
const wasShown = ({ failed }: Place) => `datos ${failed}`;

const showData = (place: Place): Steps => [hide(place.failed), set(wasShown(place), true)];

const showFailure = (place: Place): Steps => [
  ifEmpty(input(wasShown(place)), [hide(place.waiting), show(place.failed)]),
  closeLoader(),
];

/** Returns to the loading state, for pages that show different records in the same controls. */
export const resetToLoading = (place: Place): Steps => [
  show(place.waiting),
  set(wasShown(place), false),
];

/**
 * Reads a page's data from the database, and shows the failure view after an error. Missing data is
 * an error, too, unless there is an `onNoData` callback. The returned steps get fixed ids, so that
 * the retry button can run them again.
 */
export function readForPage(place: Place, read: Step): Steps {
  const { waiting, failed } = place;
  const { successProcess = [], onNoData } = read.callbacks;
  const callbacks = {
    ...read.callbacks,
    successProcess: [...showData(place), ...successProcess],
    onNoData: onNoData ? [...showData(place), ...onNoData] : showFailure(place),
    errorProcess: showFailure(place),
  };
  const id = read.fields?.id ?? recordId(`read for ${failed}`);
  const hideFailure = when(control(failed, 'isHidden'), '!=', true, [hide(failed), show(waiting)]);
  return [
    withId(recordId(`before ${id}`), hideFailure),
    { ...read, callbacks, fields: { ...read.fields, id } },
  ];
}

export const waitingView = (id: string, iconName: string, content: string) =>
  view(
    { id, padding: [96, 32, 0, 32], align: 'center' },
    icon(iconName, { size: 48, color: 'primary.200' }),
    text(content, { color: 'black.600', margin: [16, 0, 0, 0] }),
  );

const FAILED = 'No pudimos cargar esto';
const HINT = 'Revisa tu conexión a internet.';
const TRY_AGAIN = 'Reintentar';

/** Replaces data that failed to load, with a button to try again. */
export const failureView = (id: string, tryAgain: Steps, title = FAILED) =>
  emptyState(
    { id, isHidden: true, top: 32, art: 'noConnection', title, hint: HINT },
    button(TRY_AGAIN, { width: '100%', onPress: tryAgain }),
  );

/** Like `failureView`, for a part of a page. */
export const smallFailureView = (id: string, tryAgain: Steps) =>
  view(
    { id, isHidden: true, align: 'center' },
    smallEmptyState('cloud_off', FAILED, HINT, {}),
    textButton(TRY_AGAIN, { width: '100%', onPress: tryAgain }),
  );
