/** Android's own names. */
export type AndroidPermission =
  | 'ACCESS_FINE_LOCATION'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'READ_MEDIA_IMAGES'
  | 'READ_MEDIA_VIDEO';

/** Shown before the system asks again for what the shopper has refused once. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}

/** True when granted. Only Android asks this way: elsewhere each service asks by itself. */
export type RequestPermission = (
  permission: AndroidPermission,
  rationale?: Rationale,
) => Promise<boolean>;

export type RequestPermissions = (permissions: AndroidPermission[]) => Promise<void>;
