import type { Page, SideMenu } from './controlRecords';

export type FunctionIds = string[];

/** Says where a value comes from at the time its record runs; `source` decides which members count. */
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
  /** The kind: a key of the catalogue, or an answer kind of the run. */
  function: string;
  name: string;
  customName?: string;
  /** File and line, in a development build. */
  source?: string;
  entryVars?: Record<string, EntryVar>;
  /** The lists that the kind may run next, by outcome. */
  callback?: Record<string, FunctionIds>;
  appProcessDetails?: { id: string; entryVars?: Record<string, VarDeclaration> };
  moduleDefinition?: ModuleReference;
  executionStatus?: 'disabled' | 'debugging';
  /** The lists that a script may run. */
  X?: string[];
}

export interface AppProcessRecord {
  name: string;
  description?: string;
  functions?: FunctionIds;
  inputData?: Record<string, VarDeclaration>;
  callbacks?: Record<string, VarDeclaration>;
  runingOnCloud?: boolean;
  /** No push message may start it. */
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

/** The service and module that a record of the kind `apiModule` calls, with a copy of the module. */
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

/** What happens when the member's data turns out to be newer than what pages were built from. */
export interface MemberNews {
  /**
   * Where news takes effect, while the page stands alone: here the shopper neither types nor orders.
   * Of a page with a form `draft` is the field that she begins with.
   */
  places: { page: string; draft?: string }[];
  /** It builds the pages anew. */
  process: string;
  /** Kept with the member, and shown by no page. */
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
