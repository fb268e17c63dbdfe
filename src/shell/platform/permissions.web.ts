import type { RequestPermission, RequestPermissions } from './permissions.types';

/** Browsers ask by themselves when a service is used. */
export const requestPermission: RequestPermission = async () => true;
export const requestPermissions: RequestPermissions = async () => {};
