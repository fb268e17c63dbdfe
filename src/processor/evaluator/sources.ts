import { v1 as uuidV1 } from 'uuid';

import { getValueByPathFromUnknown } from '@/shell/values';

import { currentPage, elements, selfElement } from './controlSources';
import { dbUpdateInstruction, dbWritePath, updatesDB } from './databaseSources';
import { ENTRY_VAR_SOURCE, type EntryVarSource } from './entryVarSource';
import { valueAtSubAttribute, type Evaluation, type Source } from './evaluation';
import { stringInterpolation, tagsString } from './textSources';
import {
  callable,
  computeFunction,
  entries,
  environmentVariable,
  ifStatement,
  listInstructions,
  namedValue,
  objectOfEntryVars,
  pageParametersOf,
  pageTransition,
  relational,
} from './valueSources';

interface Literal {
  value: unknown;
}

interface Named {
  subPath: unknown;
}

interface AtPath {
  subPath?: { functionId?: string; subAtribute?: unknown };
}

const ownValue = ({ value }: Literal) => value;
const ownSubPath = ({ subPath }: Named) => subPath;

const itemContextOf = ({ root, controlCallerId }: Evaluation) =>
  root.getControlRunContext(controlCallerId)?.itemContext;

const S = ENTRY_VAR_SOURCE;

const table: Record<EntryVarSource, Source> = {
  [S.STRING]: ownValue,
  [S.SELF]: ownValue,
  [S.COLOR_VALUE]: ownValue,
  [S.OPERATOR]: ownValue,
  [S.CODE]: ownValue,
  [S.TEXT]: ownSubPath,
  [S.FANCY_TEXT]: ownSubPath,
  [S.NULL]: () => null,
  [S.UNDEFINED]: () => undefined,
  [S.KNEX_INTERPOLATION]: (entryVar) => entryVar,

  [S.OUT_VAR]: ({ subPath }: AtPath, run) =>
    subPath?.functionId
      ? valueAtSubAttribute(
          run.lastFunctionsOutputs.get(subPath.functionId),
          subPath.subAtribute,
          run,
        )
      : undefined,
  [S.EVENT_OUTPUTS]: ({ subPath }: AtPath, run) =>
    valueAtSubAttribute(run.eventOutputs, subPath?.subAtribute, run),
  [S.LIST_ITEM_DATA]: ({ subPath }: AtPath, run) =>
    valueAtSubAttribute(itemContextOf(run)?.data, subPath?.subAtribute, run),
  [S.LIST_ITEM_ID]: (_, run) => itemContextOf(run)?.id,
  [S.PAGE_INPUT_DATA]: ({ subPath }: Named, run) => namedValue(pageParametersOf(run), subPath, run),
  [S.APP_RUNTIME_DATA]: ({ subPath }: Named, run) => namedValue(run.root.appParams, subPath, run),

  [S.CURRENT_USER_ID]: (_, { root }) => root.firebase.auth().currentUser?.uid,
  [S.NAME]: (_, { root }) => root.userInfo?.name,
  [S.EMAIL]: (_, { root }) => root.userInfo?.email,
  [S.USER_PHONE]: (_, { root }) => root.userInfo?.phone,
  [S.CURRENT_USER_PROFILE_PIC_URL]: (_, { root }) => root.userInfo?.photoURL,
  [S.USER_CUSTOM_DATA]: ({ value: name }: { value: string }, { root }) =>
    getValueByPathFromUnknown(root.userInfo?.customData, [name]),

  [S.PLATFORM_OS]: (_, { root }) => root.platformOS,
  [S.LANGUAGE]: (_, { root }) => root.getLanguageLocale(),
  [S.CURRENT_TIMESTAMP]: () => Date.now(),
  [S.UUIDV1]: () => uuidV1(),
  [S.ENVIRONMENT_VARIABLE]: environmentVariable,

  [S.ELEMENTS]: elements,
  [S.SELF_ELEMENT]: selfElement,
  [S.CURRENT_PAGE]: currentPage,

  [S.OBJECT_OF_ENTRY_VARS]: objectOfEntryVars,
  [S.ENTRIES]: entries,
  [S.TAGS_STRING]: tagsString,
  [S.STRING_INTERPOLATION]: stringInterpolation,
  [S.PAGE_TRANSITION]: pageTransition,
  [S.LIST_INSTRUNCTIONS]: listInstructions,
  [S.IF_STATEMENT]: ifStatement,
  [S.RELATIONAL]: relational,
  [S.DB_WRITE_PATH]: dbWritePath,
  [S.UPDATES_DB]: updatesDB,
  [S.DB_UPDATE_INSTRUCTION]: dbUpdateInstruction,

  [S.COMPUTE_FUNCTION]: computeFunction,
  [S.CALLABLE]: callable,
};

export const sources: ReadonlyMap<string, Source> = new Map(Object.entries(table));
