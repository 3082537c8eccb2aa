const PARAMETER = 'wz-src';

/** The page "Calendar sync" of the hub. */
export const ACCOUNT_SETTINGS_SOURCE = 'account-settings';

/** The page from which the wizard was opened. */
export const getWizardSource = (query: string) => new URLSearchParams(query).get(PARAMETER) || undefined;

export const withWizardSource = (path: string, source: string | undefined) =>
  source ? `${path}?${new URLSearchParams({ [PARAMETER]: source })}` : path;
