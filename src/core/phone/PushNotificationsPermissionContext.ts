import { createContext } from 'react';

/** Whether the person lets this app notify them. Where nothing can be notified, nothing is missing. */
export const PushNotificationsPermissionContext = createContext({ pushNotificationsPermissionGranted: true });
