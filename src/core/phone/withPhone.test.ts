// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { standInForPhone } from './standInForPhone.ts';

const apple = {
  provider: 'apple',
  result: { idToken: 'id', profile: { givenName: 'Ana', familyName: null } },
};
/**
 * The keys decide which methods the phone claims to have, so a method that answers with nothing is
 * still listed as `undefined`. `App` needs no methods of its own: `standInForPhone` adds
 * `addListener` and `removeListener` to each plugin, which is enough for events.
 */
const answers = {
  App: {},
  Keyboard: { setResizeMode: undefined },
  Contacts: {
    getContacts: {
      contacts: [
        {
          name: { given: 'Ana', family: null, display: 'Ana P' },
          phones: [{ number: '07700 900 118' }, { number: '1' }],
          birthday: { day: 3, month: 4, year: 1990 },
        },
        { emails: [{ address: 'ben@mail.example' }], birthday: { day: 3, month: 4 } },
      ],
    },
  },
  NativeSettings: { open: { status: true } },
  AppsFlyer: { logEvent: new Error('no network'), getAppsFlyerUID: { appsFlyerUID: '' } },
  Filesystem: { writeFile: { uri: 'file:///data/fees.csv' } },
  FileOpener: { open: undefined },
  SocialLogin: { initialize: undefined, logout: new Error('nobody signed in'), login: apple as unknown },
};
/**
 * Has to run before the modules below are loaded, which is why they are imported dynamically:
 * static imports would be hoisted above this call and find no phone.
 */
const phone = standInForPhone(answers);
vi.stubGlobal('BRAMTIC_VARS', { APP_URL: 'https://salon.example' });

const { onAppUrlOpen, onOwnSchemeUrlOpen } = await import('./appUrls.ts');
const { getAppsFlyerUid, logAppsFlyerEvent } = await import('./installAttribution.ts');
const { onKeyboardDidShow, setKeyboardResizeMode } = await import('./keyboard.ts');
const { writeBlobAndOpenFile } = await import('./phoneFiles.ts');
const { phoneContacts } = await import('./phoneContacts.ts');
const { getsThrough } = await import('#src/core/rest/offline.ts');
const { openAppSettings } = await import('./phoneScreens.ts');
const { isAppleLoginAvailable, loginWithApple, loginWithFacebook } = await import('./socialLogin.ts');

const calledMethods = () => phone.calls.map(([method]) => method);

// Empties the array in place, because the bridge goes on pushing to this same array; a new one
// assigned to `phone.calls` would never receive a call.
beforeEach(() => void phone.calls.splice(0));

test('links of the web and links of the own scheme reach their own listeners', async () => {
  const [onWeb, onOwn] = [vi.fn(), vi.fn()];
  onAppUrlOpen(onWeb);
  const { remove } = await onOwnSchemeUrlOpen(onOwn);

  // Only path and query are handed on, and a repeated name joins its values in their order, even
  // with another name in between: `a` becomes '1,2,4'.
  phone.send('appUrlOpen', { url: 'https://partners.quorvel.com/calendar?a=1&b=3&a=2&a=4' });
  phone.send('appUrlOpen', { url: 'com.quorvel.partners://paid?id=7' });
  // An address that can't be parsed must reach neither listener, so each still has exactly one
  // call below.
  phone.send('appUrlOpen', { url: 'not an address' });
  expect(onWeb.mock.calls).toEqual([[{ pathname: '/calendar', query: { a: '1,2,4', b: '3' } }]]);
  expect(onOwn.mock.calls).toEqual([[{ url: 'com.quorvel.partners://paid?id=7' }]]);

  await remove();
  phone.send('appUrlOpen', { url: 'com.quorvel.partners://paid' });
  expect(onOwn).toHaveBeenCalledTimes(1);
});

test('only an iPhone lets the page choose how it makes room for the keyboard', async () => {
  await setKeyboardResizeMode('body');
  expect(phone.calls).toEqual([]);

  // Capacitor tells the platform by these globals: `androidBridge` means Android, and the `webkit`
  // message handler named `bridge` means iOS. Hiding the first and adding the second turns the
  // same phone into an iPhone without loading the modules again.
  vi.stubGlobal('androidBridge', undefined);
  vi.stubGlobal('webkit', { messageHandlers: { bridge: {} } });
  await setKeyboardResizeMode('body');
  expect(phone.calls).toEqual([['Keyboard.setResizeMode', { mode: 'body' }]]);
  // Brings `androidBridge` back, so that the tests after this one run on Android again.
  vi.unstubAllGlobals();
});

test('the keyboard is heard until the listener is taken away', async () => {
  const onShow = vi.fn();
  const { removeEventListener } = await onKeyboardDidShow(onShow);
  phone.send('keyboardDidShow');
  await removeEventListener();
  phone.send('keyboardDidShow');
  expect(onShow).toHaveBeenCalledTimes(1);
});

test('a file is written first, then opened from where it lies', async () => {
  await writeBlobAndOpenFile('fees.csv', 'a,b', 'text/csv');
  // `YSxi` is 'a,b' in Base64, wrapped in a data URL with the content type. The opener gets the
  // `uri` that `writeFile` answered with, not the path that was asked for.
  expect(phone.calls).toEqual([
    ['Filesystem.writeFile', { path: 'fees.csv', data: 'data:text/csv;base64,YSxi', directory: 'DATA' }],
    [
      'FileOpener.open',
      { filePath: 'file:///data/fees.csv', contentType: 'text/csv', openWithDefault: false },
    ],
  ]);
});

test('install attribution never fails towards its caller', async () => {
  // `String(error)` puts 'Error: ' before the message. The id below is null for another reason:
  // the plugin answers, but with an empty text.
  expect(await logAppsFlyerEvent({})).toEqual({ success: false, error: 'Error: no network' });
  expect(await getAppsFlyerUid()).toBeNull();
});

test('the settings of the app open on either kind of phone', async () => {
  await openAppSettings();
  expect(phone.calls).toEqual([
    ['NativeSettings.open', { optionIOS: 'app', optionAndroid: 'application_details' }],
  ]);
});

test('a sign-in gives the token, and refuses the answer of another provider', async () => {
  expect(isAppleLoginAvailable()).toBe(true);
  expect(await loginWithApple()).toEqual({ firstName: 'Ana', lastName: null, identityToken: 'id' });

  // Drops the calls of the Apple sign-in, so that the list below holds Facebook's alone.
  phone.calls.splice(0);
  const options = { scopes: ['email'], appId: '1', clientToken: 'c' };
  // The phone still answers as Apple here, which the Facebook sign-in has to refuse.
  await expect(loginWithFacebook(options)).rejects.toThrow('an unexpected provider for a Facebook login');
  // The logout rejects with 'nobody signed in', yet the login follows: a first sign-in on a phone
  // must not fail for that.
  expect(calledMethods()).toEqual(['SocialLogin.initialize', 'SocialLogin.logout', 'SocialLogin.login']);

  // Answers are looked up at each call, so replacing one in this object changes what the phone
  // says next.
  answers.SocialLogin.login = {
    provider: 'facebook',
    result: { idToken: null, accessToken: { token: 'access' } },
  };
  expect(await loginWithFacebook(options)).toBe('access');
  // The provider is right this time, so the sign-in gets past that check and fails on the missing
  // token.
  answers.SocialLogin.login = { provider: 'apple', result: { idToken: null } };
  await expect(loginWithApple()).rejects.toThrow('SocialLogin returned a null Apple identity token');
});

test('the address book gives what a client needs', async () => {
  const nothing = { displayName: null, email: null, phoneNumber: null, birthday: null };
  // Of two phone numbers the first is taken, and day 3 of month 4 in 1990 becomes '1990-04-03'.
  // The second person's birthday has no year and is therefore null; missing names become empty
  // texts, but a missing display name null.
  expect(await phoneContacts.getDeviceContacts()).toEqual([
    {
      givenName: 'Ana',
      familyName: '',
      displayName: 'Ana P',
      email: null,
      phoneNumber: '07700 900 118',
      birthday: '1990-04-03',
    },
    { ...nothing, givenName: '', familyName: '', email: 'ben@mail.example' },
  ]);
});

test('the phone is only online if the web answers, since its own pages always do', async () => {
  // Only the application's web address fails, while any other request gets an answer. A check that
  // asked the app's own origin would wrongly find the phone online.
  vi.stubGlobal('fetch', async (address: string) => {
    if (address === 'https://salon.example') throw new TypeError('Failed to fetch');
    return new Response();
  });
  expect(await getsThrough()).toBe(false);
});
