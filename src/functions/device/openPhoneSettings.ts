import type { CallableArgs } from '@/processor/types';
import { openAppSettings } from '@/shell/platform/links';

/** Opens the system settings of this app, where the shopper can grant denied permissions. */
export function openURL({ processor: { root } }: CallableArgs) {
  openAppSettings().catch(() => root.alert('Error accessing phone settings'));
}
