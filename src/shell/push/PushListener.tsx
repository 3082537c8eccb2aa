/*
 * Connects the phone's push events to the app and renders nothing. On mount it attaches the
 * listeners, then asks for permission and registers; the token comes back through the
 * "registration" event and is passed on. Each check reports its result through onPermission.
 */
import { useEffect } from 'react';
import { logError, reportError } from '#src/core/monitoring/reportError.ts';
import { openInSystemBrowser, PushNotifications } from '#src/core/phone/pushNotifications.ts';
import { registerStaffNotificationsFcmToken } from '#src/core/phone/pushToken.ts';
import { openPushDeepLink } from '#src/core/routing/deepLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { forgetPushBannerClosed } from './pushBannerState.ts';

const ABOUT = ['notificationId', 'notificationType', 'resourceId', 'resourceType', 'notificationTypeLog'];

function open(data: Record<string, unknown> = {}) {
  // Missing or null fields become "unknown" and the others become strings, so a resourceId of 42
  // is passed on as "42".
  const about = Object.fromEntries(ABOUT.map((name) => [name, String(data[name] ?? 'unknown')]));
  const handlers = { navigateTo, openExternalUrl: openInSystemBrowser, logError };
  openPushDeepLink(data.deepLink, { ...about, pushNavigation: true }, handlers);
}

async function askAndRegister(mayAsk: boolean) {
  let { receive } = await PushNotifications.checkPermissions();
  // The prefix also covers "prompt-with-rationale". Once the person has refused, the state no
  // longer starts with "prompt" and no question is asked.
  if (mayAsk && receive.startsWith('prompt')) ({ receive } = await PushNotifications.requestPermissions());
  if (receive === 'granted') {
    forgetPushBannerClosed();
    // Not awaited: a failed registration is reported, but the permission still counts as granted.
    PushNotifications.register().catch(reportError);
  }
  return receive === 'granted';
}

/** Registers the phone for the signed-in person, and opens the notifications that they tap. */
export default function PushListener({ onPermission }: { onPermission: (isGranted: boolean) => void }) {
  useEffect(() => {
    const listening = Promise.all([
      PushNotifications.addListener('registration', ({ value }) => {
        void registerStaffNotificationsFcmToken({ token: value });
      }),
      PushNotifications.addListener('registrationError', ({ error }) => reportError(error)),
      PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        open(notification.data),
      ),
    ]);
    // Registering must wait for the listeners, or the token could arrive before anyone hears it.
    listening
      .then(() => askAndRegister(true))
      .then(onPermission)
      .catch(reportError);

    // The person may be returning from the phone's settings.
    function checkAgain() {
      // False means that coming back to the app never brings up the system's question.
      if (!document.hidden) askAndRegister(false).then(onPermission).catch(reportError);
    }
    document.addEventListener('visibilitychange', checkAgain);
    return () => {
      document.removeEventListener('visibilitychange', checkAgain);
      // The handles exist only once the promise has resolved, so removal waits for them even if
      // the component unmounts early.
      listening.then((handles) => Promise.all(handles.map(({ remove }) => remove()))).catch(() => {});
    };
  }, [onPermission]);
  return null;
}
