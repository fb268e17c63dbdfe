import type { Page, SideMenu } from './controlRecords';

export type FunctionIds = string[];

/**
 * Describes how to get a value when a step runs. `source` is the kind of value, such as "outVar" for
 * the output of an earlier step. Each kind has its own further properties.
 */
export interface EntryVar {
  source: string;
  [member: string]: unknown;
}

export interface VarDeclaration {
  name?: string;
  type: string;
}

/** One configured call of a built-in function. */
export interface FunctionRecord {
  id: string;
  /** The name of the built-in function. `returnValue` and `runCallback` have names of their own. */
  function: string;
  name: string;
  customName?: string;
  /** File and line where the step is written. Only set under `npm start`. */
  source?: string;
  entryVars?: Record<string, EntryVar>;
  /** The callbacks: for each outcome the ids of the steps to run next. */
  callback?: Record<string, FunctionIds>;
  appProcessDetails?: { id: string; entryVars?: Record<string, VarDeclaration> };
  moduleDefinition?: ModuleReference;
  executionStatus?: 'disabled' | 'debugging';
  /** The names of the callbacks that a script can run. */
  X?: string[];
}

export interface AppProcessRecord {
  name: string;
  description?: string;
  functions?: FunctionIds;
  inputData?: Record<string, VarDeclaration>;
  callbacks?: Record<string, VarDeclaration>;
  runingOnCloud?: boolean;
  /** Push messages cannot start this process. */
  shopperOnly?: boolean;
  customerCloudProcessId?: string;
}

export interface ApiInputField {
  label: string;
  type: 'string' | 'number' | 'object';
  required: boolean;
  defaultValue: string;
  helpText: string;
}

export interface ApiOutputField {
  path: string;
  type: string;
}

export interface RequestMapping {
  path?: string;
  type: 'field' | 'value';
  value: string;
}

export interface RequestDefinition {
  concatParams?: RequestMapping[];
  urlParams?: Record<string, RequestMapping>;
  requestBody?: Record<string, RequestMapping>;
  httpHeaders?: Record<string, RequestMapping>;
  shouldOmitEmptyParameters?: boolean;
  shouldQueryStringRequestBody?: boolean;
}

export interface ApiModuleDefinition {
  name: string;
  description?: string;
  endPoint?: string;
  requestType: string;
  inputFields?: Record<string, ApiInputField>;
  outputFields?: Record<string, ApiOutputField>;
  requestDefinition?: RequestDefinition;
  baseInputsUpdater?: Record<string, { outputValue: string }>;
}

export interface ApiModuleCategory {
  name: string;
  description: string;
  modules: Record<string, ApiModuleDefinition>;
}

export interface ApiRecord {
  baseInputValues?: Record<string, unknown>;
  definition: {
    baseDefinition: { baseURL: string; requestDefinition?: RequestDefinition };
    configInputs?: Record<string, ApiInputField>;
    modulesCategories: Record<string, ApiModuleCategory>;
    [member: string]: unknown;
  };
  generalInformation: Record<string, unknown>;
  versionNumber: number;
}

/** The service and module that an `apiModule` record calls, with a copy of the module. */
export interface ModuleReference {
  apiId: string;
  categoryId?: string;
  moduleId?: string;
  [member: string]: unknown;
}

export interface ShadeBases {
  primary: string;
  secondary: string;
  black: string;
}

/** How open pages are updated after the member's data has changed on another phone. */
export interface MemberNews {
  /**
   * The pages that may be reloaded. Each is only reloaded while it is the only open page, so that a
   * member who is ordering is not interrupted. `draft` is the id of a field in which she may be
   * typing: the page is not reloaded until this field is empty.
   */
  places: { page: string; draft?: string }[];
  /** The process that reloads the pages. */
  process: string;
  /** Fields of the stored data that no page shows, so that changes to them need no reload. */
  unseen: string[];
}

/** The app definition: all that shoppers see and all that the app does. */
export interface BuildOrders {
  pages?: Record<string, Page>;
  palette?: { shadeBases: ShadeBases };
  menus?: { sideMenu?: SideMenu };
  googleApis?: { googleApiKey?: string };
  fontFamily?: string;
  fontSize?: number;
  memberNews?: MemberNews;
  configurations?: { customFontUrl?: string; [member: string]: unknown };
  apis?: Record<string, ApiRecord>;
  appProcesses?: Record<string, AppProcessRecord>;
  functions?: Record<string, FunctionRecord>;
  [member: string]: unknown;
}
