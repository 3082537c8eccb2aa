/*
 * Checks what the phone wrappers do in a plain browser, where no native side answers. Calls that
 * can be left out settle with a neutral value, calls whose result somebody needs reject with a
 * message, and listener registrations still hand back something to remove. The wrappers run
 * unmocked; only the callbacks are mocks.
 */
import { expect, test, vi } from 'vitest';
import { onAppUrlOpen, onOwnSchemeUrlOpen } from './appUrls.ts';
import { getOsVersion } from './deviceInformation.ts';
import { getAppsFlyerUid, logAppsFlyerEvent, setAppsFlyerCustomerUserId } from './installAttribution.ts';
import { onKeyboardDidShow, setKeyboardLightStyle, showKeyboardAccessoryBar } from './keyboard.ts';
import { flushNativeCookies } from './nativeCookies.ts';
import { writeFileToDirectory } from './phoneFiles.ts';
import {
  hideSplashScreen,
  openAppSettings,
  openUpdateSettings,
  requestInAppReview,
  shareContent,
  showSplashScreen,
} from './phoneScreens.ts';
import { recaptchaBridge } from './recaptchaBridge.ts';
import { isFacebookLoginAvailable, loginWithApple } from './socialLogin.ts';

// An unhandled rejection would fail the run, even if nobody awaits the promise.
test.each<[string, () => unknown, unknown]>([
  ['hears no app links', () => onAppUrlOpen(vi.fn()), undefined],
  ['flushes no cookies', flushNativeCookies, undefined],
  ['asks for no review', requestInAppReview, undefined],
  ['has no splash to hide', hideSplashScreen, undefined],
  ['has no splash to show', showSplashScreen, undefined],
  ['leaves the keyboard light', setKeyboardLightStyle, undefined],
  ['leaves the bar over the keyboard', showKeyboardAccessoryBar, undefined],
  ['logs no install event', () => logAppsFlyerEvent({}), { success: true }],
  ['knows no advertised person', () => setAppsFlyerCustomerUserId('1'), { success: true }],
  ['has no advertising id', getAppsFlyerUid, null],
  ['offers no social sign-in', isFacebookLoginAvailable, false],
])('a browser %s', async (_, call, answer) => expect(await call()).toEqual(answer));

// The `expect` promise is returned, so the test waits for the rejection; a synchronous throw would
// fail the row. `toThrow` with a string accepts any message that contains it.
test.each<[string, () => Promise<unknown>, string]>([
  ['sign in with Apple', loginWithApple, 'not implemented on web'],
  ['write files', () => writeFileToDirectory('a.txt', ''), 'not implemented on web'],
  ['open the settings', openAppSettings, 'not implemented on web'],
  ['open the updates', openUpdateSettings, 'not implemented on web'],
  ['share where it has no sheet', () => shareContent({ text: 'Hi' }), "can't share"],
  ['prove that it is no program', () => recaptchaBridge.sendEmail(), 'Method not implemented.'],
])("a browser can't %s and says so", (_, call, message) => expect(call()).rejects.toThrow(message));

test('listeners can be taken away where no event ever comes', async () => {
  // The inner `await` gets the handle, the outer one waits for its removal.
  await (await onOwnSchemeUrlOpen(vi.fn())).remove();
  // This handle's method is `removeEventListener`, not `remove`.
  await (await onKeyboardDidShow(vi.fn())).removeEventListener();
  // Only the type is checked, so even an empty string passes.
  expect(await getOsVersion()).toEqual(expect.any(String));
});
