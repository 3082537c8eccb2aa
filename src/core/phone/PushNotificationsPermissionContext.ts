import { createContext } from 'react';

/** Whether the person allows notifications from this app. True where notifications aren't supported. */
export const PushNotificationsPermissionContext = createContext({ pushNotificationsPermissionGranted: true });
