import { FACEBOOK_LOGIN_CANCELLED } from '@/shell/auth/signInToFirebaseWithFacebook';
import { googleKit } from '@/shell/platform/signInKits';
import type { UnknownRecord } from '@/shell/values';

interface GoogleTypes {
  inProgress: number;
  playServicesNotAvailable: number;
  cancelled: number;
  unknown: number;
}

/** Maps a Google sign-in error to one of the caller's `types`. */
export function identifyState({ types, error }: { types: GoogleTypes; error: UnknownRecord }) {
  const { IN_PROGRESS, PLAY_SERVICES_NOT_AVAILABLE, SIGN_IN_CANCELLED } = googleKit.statusCodes;
  switch (error.code) {
    case IN_PROGRESS:
      return types.inProgress;
    case PLAY_SERVICES_NOT_AVAILABLE:
      return types.playServicesNotAvailable;
    case SIGN_IN_CANCELLED:
      return types.cancelled;
    default:
      return types.unknown;
  }
}

interface FacebookTypes {
  cancelled: number;
  unknown: number;
}

export const identifyError = ({ types, error }: { types: FacebookTypes; error: UnknownRecord }) =>
  error.name === FACEBOOK_LOGIN_CANCELLED ? types.cancelled : types.unknown;
