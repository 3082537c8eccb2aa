import { GOOGLE_CALENDAR_SCOPE } from '#src/accounts/wire.ts';

const SCOPES = [
  GOOGLE_CALENDAR_SCOPE,
  'https://www.googleapis.com/auth/userinfo.profile',
  'https://www.googleapis.com/auth/userinfo.email',
];

/** Opens Google's window. Its answer contains the code that lets the services act while the person is away. */
export async function requestGoogleCalendarAccess() {
  const { askGoogle } = await import('#src/accounts/social/signInServices.ts');
  return askGoogle({ scopes: SCOPES, grantOfflineAccess: true });
}
