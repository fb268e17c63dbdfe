import type { RequestPermission, RequestPermissions } from './permissions.types';

/** Always granted: browsers ask by themselves when a feature is used. */
export const requestPermission: RequestPermission = async () => true;
export const requestPermissions: RequestPermissions = async () => {};
