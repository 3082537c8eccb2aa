/*
 * Gives access to the phone's push notifications and to its system browser, each through its own
 * plugin. `register()` resolves without a token, so whoever needs one listens for `registration`,
 * and for `registrationError` to learn of a failure.
 */
import { registerPlugin } from '@capacitor/core';
import type { ListenerHandle } from './bridge.ts';

interface Permission {
  receive: 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale';
}

interface PushEvents {
  registration: { value: string };
  registrationError: { error: string };
  pushNotificationActionPerformed: { notification: { data?: Record<string, unknown> } };
}

interface PushNotificationsPlugin {
  checkPermissions(): Promise<Permission>;
  requestPermissions(): Promise<Permission>;
  /** The token follows as the event "registration". */
  register(): Promise<void>;
  /**
   * `Name` ties the listener to its event: one for `registration` receives `{ value }`.
   */
  addListener<Name extends keyof PushEvents>(
    name: Name,
    listener: (event: PushEvents[Name]) => void,
  ): Promise<ListenerHandle>;
}

/** Only available in the phone app. */
export const PushNotifications = registerPlugin<PushNotificationsPlugin>('PushNotifications');

const Browser = registerPlugin<{ open(page: { url: string }): Promise<void> }>('Browser');

export const openInSystemBrowser = (url: string) => Browser.open({ url });
