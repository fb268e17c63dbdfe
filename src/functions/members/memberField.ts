import { ensureCorrectProcessorUserInfo } from '@/processor/appUser';

const FIELDS = ['name', 'phone', 'photoURL'];

/**
 * Throws for fields that cannot be changed, and for values that the app cannot read back when it
 * starts: with a number as name, the member would never get past the splash screen.
 */
export function checkMemberField(key: string, value: unknown) {
  if (!FIELDS.includes(key)) throw new Error('You can only modify the name, phone and photoURL');
  ensureCorrectProcessorUserInfo({ name: null, [key]: value });
}
