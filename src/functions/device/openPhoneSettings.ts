import type { CallableArgs } from '@/processor/types';
import { openAppSettings } from '@/shell/platform/links';

/** Opens this app's page of the system settings, where permissions are given back. */
export function openURL({ processor: { root } }: CallableArgs) {
  openAppSettings().catch(() => root.alert('Error accessing phone settings'));
}
