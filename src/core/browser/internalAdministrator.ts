import { getCookie } from './cookies.ts';

/** The settings of card payments that only the platform's own people see. The payments area fills the list. */
export const internalAdminOptions = new Set<string>();

export const isInternalAdminOption = (option: string): boolean =>
  getCookie('tavish_admin') === '1' && internalAdminOptions.has(option);
