import { settings } from '#src/core/startup/settings.ts';
import { isPhoneApp } from './bridge.ts';

/** Where the application is on the web. The phone app carries its pages with it, so its own origin means nothing outside. */
export const webOrigin = () => (isPhoneApp() && settings.APP_URL) || location.origin;
