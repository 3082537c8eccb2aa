/*
 * Signs people in with Apple, Facebook or Google through one native plugin. Each sign-in
 * initializes the plugin for its provider, logs in, and uses the result only after checking that
 * the answer names that provider. Google alone can do without the plugin: a window at a configured
 * address then supplies the token. A failed login rejects towards the caller.
 */
import { Capacitor, registerPlugin } from '@capacitor/core';
import { settings } from '#src/core/startup/settings.ts';
import { askGoogleWindow } from './googleWindow.ts';

type SocialProvider = 'apple' | 'facebook' | 'google';

interface GoogleClients {
  webClientId: string;
  iOSClientId: string;
  iOSServerClientId: string;
}

interface LoginAnswer {
  provider: string;
  result: {
    idToken: string | null;
    accessToken?: { token: string } | null;
    /** Google's grant of offline access. */
    serverAuthCode?: string;
    profile?: { givenName?: string | null; familyName?: string | null };
  };
}

interface SocialLoginPlugin {
  initialize(options: {
    apple?: { redirectUrl: string };
    facebook?: { appId: string; clientToken: string };
    google?: GoogleClients & { mode: 'online' | 'offline' };
  }): Promise<void>;
  login(request: { provider: SocialProvider; options: object }): Promise<LoginAnswer>;
  logout(request: { provider: SocialProvider }): Promise<void>;
}

const SocialLogin = registerPlugin<SocialLoginPlugin>('SocialLogin');

const isAvailable = () => Capacitor.isPluginAvailable('SocialLogin');
export const isAppleLoginAvailable = isAvailable;
export const isFacebookLoginAvailable = isAvailable;
/**
 * Google's window replaces a missing plugin, but only where its address is configured.
 */
export const isGoogleLoginAvailable = () => isAvailable() || Boolean(settings.GOOGLE_AUTH_URL);

export async function loginWithApple() {
  await SocialLogin.initialize({ apple: { redirectUrl: '' } });
  const { provider, result } = await SocialLogin.login({
    provider: 'apple',
    options: { scopes: ['name', 'email'] },
  });
  if (provider !== 'apple')
    throw new Error('SocialLogin returned an unexpected provider for an Apple login request');
  // An empty token is refused like a null one, so the caller can count on `identityToken` having
  // content. The names carry no such promise and may be null.
  if (!result.idToken) throw new Error('SocialLogin returned a null Apple identity token');
  return {
    firstName: result.profile?.givenName ?? null,
    lastName: result.profile?.familyName ?? null,
    identityToken: result.idToken,
  };
}

interface FacebookLoginOptions {
  /** Names of the permissions to request. */
  scopes: string[];
  appId: string;
  clientToken: string;
}

/** Returns a token, or an empty text. */
export async function loginWithFacebook({
  scopes,
  appId,
  clientToken,
}: FacebookLoginOptions): Promise<string> {
  await SocialLogin.initialize({ facebook: { appId, clientToken } });
  // Otherwise Facebook reuses the last account that signed in on this phone.
  await SocialLogin.logout({ provider: 'facebook' }).catch(() => {});
  const { provider, result } = await SocialLogin.login({
    provider: 'facebook',
    options: { permissions: scopes, limitedLogin: true },
  });
  if (provider !== 'facebook')
    throw new Error('SocialLogin returned an unexpected provider for a Facebook login request');
  // Prefers the identity token and falls back on the access token: `{ idToken: null, accessToken:
  // { token: 'access' } }` gives 'access'. With neither, the caller gets an empty text and no
  // error, so it has to check.
  return result.idToken || result.accessToken?.token || '';
}

interface GoogleLoginOptions extends GoogleClients {
  /** The details that the person is asked to share. */
  scopes: string[];
  /** Requests a code that lets the services act while the person is away. */
  grantOfflineAccess?: boolean;
}

/** Signs in with Google and returns its answer. In a browser, this opens a window. */
export async function googleLoginAuth({
  scopes,
  grantOfflineAccess = false,
  ...clients
}: GoogleLoginOptions): Promise<LoginAnswer['result']> {
  if (!isAvailable()) {
    if (!settings.GOOGLE_AUTH_URL) throw new Error('Signing in with Google needs the phone app');
    // The window takes the scopes as one text, so `['email', 'profile']` becomes 'email profile';
    // the plugin below gets the list as it is.
    const token = await askGoogleWindow(settings.GOOGLE_AUTH_URL, {
      client_id: clients.webClientId,
      scope: scopes.join(' '),
      access_type: grantOfflineAccess ? 'offline' : 'online',
    });
    // The window gives back a single text, and the request decides what it means: a code for
    // offline access, otherwise an identity token. Whoever asks for offline access must therefore
    // read `serverAuthCode`, as `idToken` is null.
    return grantOfflineAccess ? { idToken: null, serverAuthCode: token } : { idToken: token };
  }
  // The mode belongs to the initialization and not to the login request, so it is sent anew with
  // each sign-in; otherwise an earlier choice could still apply.
  await SocialLogin.initialize({
    google: { ...clients, mode: grantOfflineAccess ? 'offline' : 'online' },
  });
  const { provider, result } = await SocialLogin.login({ provider: 'google', options: { scopes } });
  if (provider !== 'google')
    throw new Error('SocialLogin returned an unexpected provider for a Google login request');
  return result;
}
