import { missingSettingIn } from '#src/core/startup/settings.ts';

/** A failed request. Without a status, there was no answer. */
export class ApiRequestError extends Error {
  override name = 'ApiRequestError';
  readonly status: number | undefined;
  readonly response: { status: number; body: unknown } | undefined;

  constructor(message: string, response?: { status: number; body: unknown }, cause?: unknown) {
    super(message, { cause });
    this.status = response?.status;
    this.response = response;
  }
}

/** The page's settings don't contain the service's address. */
export class MissingServiceError extends ApiRequestError {
  override name = 'MissingServiceError';

  constructor(setting: string) {
    super(`The page’s settings lack ${setting}.`);
  }
}

/** Throws if the address stands in for that of a service which the page's settings leave out. */
export function refuseMissingService(address: string) {
  const setting = missingSettingIn(address);
  if (setting) throw new MissingServiceError(setting);
}
