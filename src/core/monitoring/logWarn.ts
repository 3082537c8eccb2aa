import { logInfo } from './reportError.ts';

/** Something odd that the application can live with. */
export const logWarn = (message: string) => logInfo(message, { level: 'warning' });
