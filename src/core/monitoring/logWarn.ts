import { logInfo } from './reportError.ts';

/** For oddities that don't stop the application. */
export const logWarn = (message: string) => logInfo(message, { level: 'warning' });
