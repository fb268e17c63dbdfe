export type AndroidPermission =
  | 'ACCESS_FINE_LOCATION'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'READ_MEDIA_IMAGES'
  | 'READ_MEDIA_VIDEO';

/** Shown before Android asks again for a permission that the shopper has refused before. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}

/**
 * Resolves with true if the permission is granted. Only asks on Android, because other systems ask
 * by themselves when the app uses the feature.
 */
export type RequestPermission = (
  permission: AndroidPermission,
  rationale?: Rationale,
) => Promise<boolean>;

export type RequestPermissions = (permissions: AndroidPermission[]) => Promise<void>;
