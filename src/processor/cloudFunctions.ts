import { httpsCallable, type Functions } from 'firebase/functions';

import { noResponseError, REQUEST_TIMEOUT, withTimeout } from '@/shell/async';
import { failureMessage } from '@/shell/textForms';

type CloudFunctionCall = (data?: Record<string, unknown>) => Promise<unknown>;

/** The SDK ends its error messages with the HTTP status, which is 0 if there was no response. */
const isUnanswered = (error: unknown) => failureMessage(error).endsWith('[0]');

export const generateCloudFunctionCall =
  (functions: Functions, name: string): CloudFunctionCall =>
  async (data) => {
    try {
      return (await withTimeout(REQUEST_TIMEOUT, httpsCallable(functions, name)(data))).data;
    } catch (error) {
      throw isUnanswered(error) ? noResponseError(error) : error;
    }
  };

const calling = (name: string) => (functions: Functions) =>
  generateCloudFunctionCall(functions, name);

export const verifyUserIsAdmin = calling('verifyUserIsIsAdmin');
export const processAPIRequest = calling('processAPIRequest');
export const verifyUserIsIsDeveloper = calling('verifyUserIsIsDeveloper');
export const fixCompativilityIssues = calling('fixCompativilityIssues');
export const getAppTemplatesToReview = calling('getAppTemplatesToReview');
export const rendererRequestLogAuth = calling('rendererRequestLogAuth');
export const appDeploymentsGetInitialInformation = calling('appDeploymentsGetInitialInformation');
export const appDeploymentsCreateRequest = calling('appDeploymentsCreateRequest');
export const getProductionAppMembers = calling('getProductionAppMembers');
export const saveProductionAppMember = calling('saveProductionAppMember');
export const deleteProductionAppMember = calling('deleteProductionAppMember');
export const rendererSignIn = calling('rendererSignIn');
export const rendererLogIn = calling('rendererLogIn');
export const getFirebaseClientConnection = calling('getFirebaseClientConnection');
export const appDeploymentsUpdateConfig = calling('appDeploymentsUpdateConfig');
export const appDeploymentsGetAllCurrentRequests = calling('appDeploymentsGetAllCurrentRequests');
export const appDeploymentsGetAllErrorRequests = calling('appDeploymentsGetAllErrorRequests');
export const appDeploymentsGetAllDoneRequests = calling('appDeploymentsGetAllDoneRequests');
export const appDeploymentsRemoveCacheRequest = calling('appDeploymentsRemoveCacheRequest');
export const executeAppProcessCloud = calling('executeAppProcess');
export const rendererUpdateCloudMessageToken = calling('rendererUpdateCloudMessageToken');
export const generateCloudMessage = calling('generateCloudMessage');
export const saveCustomerCloudProcess = calling('saveCustomerCloudProcess');
export const saveMemberData = calling('saveMemberData');
export const rendererChangeMyPassword = calling('rendererChangeMyPassword');
export const renderForgetPassword = calling('renderForgetPassword');
