import { ensureCorrectProcessorUserInfo } from '@/processor/appUser';

const FIELDS = ['name', 'phone', 'photoURL'];

/**
 * Refuses other fields of a member, and values that no start of the app could read back: a member
 * with a number as name would see the splash screen for ever.
 */
export function checkMemberField(key: string, value: unknown) {
  if (!FIELDS.includes(key)) throw new Error('You can only modify the name, phone and photoURL');
  ensureCorrectProcessorUserInfo({ name: null, [key]: value });
}
