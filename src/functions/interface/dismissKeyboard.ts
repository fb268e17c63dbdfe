import { dismissKeyboard as hideKeyboard } from '@/shell/platform/keyboard';

export const dismissKeyboard = () => hideKeyboard();
