/*
 * Wraps the Facebook, Google and Apple logins of the phone bridge in services of one shape: check
 * availability, prepare with init, then log in. Whatever token the provider gives is returned as
 * accessToken, so callers needn't know its kind. Failures leave as rejected promises, and
 * isCancelledLogin tells a deliberate cancel from a real error.
 */
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { warnAndReport } from '#src/core/monitoring/warnAndReport.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import {
  googleLoginAuth,
  isAppleLoginAvailable,
  isFacebookLoginAvailable,
  isGoogleLoginAvailable,
  loginWithApple,
  loginWithFacebook,
} from '#src/core/phone/socialLogin.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { SocialLoginService } from './SocialLoginService.ts';

/**
 * Read on each call, so importing this module needs no settings yet. The fallback keeps a missing
 * variable from becoming the text "undefined".
 */
const env = (name: string) => String((moduleRegistry.getEnvs()[name] as string | undefined) ?? '');

/**
 * Being async, it turns a missing plugin into a rejected init, which useSocialLoginButton handles
 * by disabling the button.
 */
async function needPlugin(name: string, isPresent: boolean) {
  if (isPresent) return;
  const error = new Error(`The ${name} plugin of the phone bridge is missing`);
  // Browsers never have it, so it is only an error in the phone app.
  if (isPhoneApp()) warnAndReport(error);
  throw error;
}

function needToken(token: string | null | undefined) {
  if (!token) throw new Error('MissingAccessToken');
  return token;
}

/** The person has closed the provider's window or sheet. */
export function isCancelledLogin(error: unknown) {
  // Anything can be thrown, so null and undefined are replaced before reading the fields.
  const { code, message } = (error ?? {}) as { code?: string; message?: string };
  return code === 'USER_CANCELLED' || Boolean(message?.includes('AuthorizationError'));
}

export const facebookSignInService = new SocialLoginService({
  isAvailable: () => true,
  init: () => needPlugin('Facebook', isFacebookLoginAvailable()),
  async login() {
    const token = await loginWithFacebook({
      scopes: ['public_profile', 'email'],
      appId: env('FACEBOOK_APP_ID'),
      clientToken: env('FACEBOOK_CLIENT_TOKEN'),
    });
    return { accessToken: needToken(token) };
  },
});

/**
 * The options come last, so given scopes replace the default list instead of adding to it.
 */
export const askGoogle = (options?: { scopes?: string[]; grantOfflineAccess?: boolean }) =>
  googleLoginAuth({
    scopes: ['profile', 'email'],
    webClientId: env('SERVER_GOOGLE_APP_CLIENT_ID'),
    iOSClientId: env('GOOGLE_IOS_CLIENT_ID'),
    iOSServerClientId: env('SERVER_GOOGLE_APP_CLIENT_ID'),
    ...options,
  });

export const googleSignInService = new SocialLoginService({
  isAvailable: isGoogleLoginAvailable,
  init: async () => {},
  async login() {
    const { idToken, accessToken } = await askGoogle();
    // The ID token is preferred; the access token is used only if there is none.
    return { accessToken: needToken(idToken || accessToken?.token) };
  },
  // The flag is set after the caller's options, so they can't switch it off. A missing server code
  // fails like a missing token.
  grantOfflineAccess: async (options) =>
    needToken((await askGoogle({ ...options, grantOfflineAccess: true })).serverAuthCode),
});

export const appleSignInService = new SocialLoginService({
  isAvailable: () => deviceDetails.platformDetails.isIos(),
  init: () => needPlugin('Apple', isAppleLoginAvailable()),
  async login() {
    // Cancelling gets one fixed message, which isCancelledLogin still recognises; other errors are
    // passed on as they are.
    const { identityToken, firstName, lastName } = await loginWithApple().catch((error: unknown) => {
      throw isCancelledLogin(error) ? new Error('AuthorizationError') : error;
    });
    return {
      accessToken: identityToken,
      meta: { firstName: firstName || undefined, lastName: lastName || undefined },
    };
  },
});
