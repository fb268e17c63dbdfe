import { deleteDataDBBuilder } from '@/functions/data/deleteDataDB';
import { getDataDB } from '@/functions/data/getDataDB';
import { setDataDBBuilder } from '@/functions/data/setDataDB';
import { setPageValue } from '@/functions/interface/setPageValue';
import { arithmeticOperation } from '@/functions/logic/arithmetic';
import { concatBuilder } from '@/functions/logic/concat';
import { conditionalBuilder } from '@/functions/logic/conditional';
import { dateText } from '@/functions/logic/dateText';
import { forEachBuilder } from '@/functions/logic/forEach';
import { callableGlobalFormatterBuilder } from '@/functions/logic/globalFormatter';
import { isUndefinedBuilder } from '@/functions/logic/isUndefined';
import { callableObjectBuild } from '@/functions/logic/objectBuild';
import { callableObjectDelete } from '@/functions/logic/objectDelete';
import { randomNumberBuilder } from '@/functions/logic/randomNumber';
import { callableStringInterpolation } from '@/functions/logic/stringInterpolation';
import { switchBuilder } from '@/functions/logic/switch';
import { uuidV1Builder } from '@/functions/logic/uuidV1';
import { apiModuleBuilder } from '@/functions/processes/apiModule';
import { appProcessBuilder } from '@/functions/processes/appProcess';
import { buildCallableHttpRequest } from '@/functions/processes/httpRequest';
import { callableBuildCodeCompute } from '@/processor/codeCompute/callableBuildCodeCompute';
import { FUNCTION_IDS as F } from '@/processor/definitionKeys';
import type { Callable, FunctionsDefinitions } from '@/processor/types';
import { httpClient } from '@/shell/httpClient';

/**
 * Returns the built-in functions for processes that run on the server. `apiBaseInputs` contains
 * inputs that the app adds to requests to outside services, such as tokens.
 */
export function buildProcessFunctions(
  apiBaseInputs: Record<string, unknown>,
  isDevelopment: boolean,
): FunctionsDefinitions {
  const build = { isDevelopment };
  const inputs = {
    getApiBaseInputs: async () => apiBaseInputs,
    setApiBaseInputs: async () => undefined,
  };
  const callables: Record<string, Callable> = Object.create(null);
  return Object.assign(callables, {
    appProcess: appProcessBuilder({ ...inputs, functionDefinitions: callables }),
    apiModule: apiModuleBuilder({ httpClient, ...inputs }),
    [F.HTTP_REQUEST]: buildCallableHttpRequest(httpClient),
    [F.GET_DATA_DB]: getDataDB(build),
    [F.SET_DATA_DB]: setDataDBBuilder(build),
    [F.DELETE_DATA_DB]: deleteDataDBBuilder(build),
    [F.SET_PAGE_VALUE]: setPageValue,
    [F.ARITHMETIC]: arithmeticOperation,
    [F.CONCAT]: concatBuilder(),
    [F.CONDITIONAL]: conditionalBuilder(),
    [F.FOR_EACH]: forEachBuilder(callables),
    [F.GLOBAL_FORMATER]: callableGlobalFormatterBuilder(dateText),
    [F.IS_UNDEFINED]: isUndefinedBuilder(),
    [F.OBJECT_BUILD]: callableObjectBuild,
    [F.OBJECT_DELETE]: callableObjectDelete,
    [F.RANDOM_NUMBER]: randomNumberBuilder(),
    [F.STRING_INTERPOLATION]: callableStringInterpolation,
    [F.SWITCH]: switchBuilder(),
    [F.UUID_V1]: uuidV1Builder(),
    [F.CODE_COMPUTE]: callableBuildCodeCompute(),
  } satisfies Record<string, Callable>);
}
