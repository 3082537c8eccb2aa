/*
 * Wires native phone features to the running app: the splash screen, the keyboard, push tokens,
 * cookies and addresses opened from outside. One call registers everything, and what follows is
 * driven by session events on the shared event bus and by callbacks of the phone layer.
 */
import { beforeSignOut } from '#src/accounts/session/session.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import {
  forgetStaffNotificationsFcmToken,
  unregisterStaffNotificationsFcmToken,
} from '#src/core/phone/pushToken.ts';
import { onAppUrlOpen } from '#src/core/phone/appUrls.ts';
import { flushNativeCookies } from '#src/core/phone/nativeCookies.ts';
import { onKeyboardDidShow } from '#src/core/phone/keyboard.ts';
import { hideSplashScreen } from '#src/core/phone/phoneScreens.ts';
import { scrollFocusedFieldIntoView } from '#src/core/phone/scrollFocusedFieldIntoView.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';

/** Connects the phone app to the shell. */
export function startPhone() {
  // Not awaited: a failure here is reported and the registrations below still take place.
  hideSplashScreen().catch(reportError);
  onKeyboardDidShow(() => void scrollFocusedFieldIntoView()).catch(reportError);
  beforeSignOut(unregisterStaffNotificationsFcmToken);
  // The last session may have expired while the token was still registered for its person.
  moduleRegistry.eventBus.on('user-authenticated', forgetStaffNotificationsFcmToken);
  moduleRegistry.eventBus.on('user-authenticated', flushNativeCookies);
  moduleRegistry.eventBus.on('user-logout', flushNativeCookies);
  // The path goes through the redirect check before any navigation, while the query is handed over
  // separately as parameters.
  onAppUrlOpen(({ pathname, query }) => navigateTo(getSafeRedirectPath(pathname), { queryParams: query }));
}
