import { MISSING } from '#src/core/startup/settings.ts';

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
  constructor(setting: string) {
    super(`Missing setting: ${setting}`);
  }
}

/** Throws if the address stands in for that of a service which the page's settings leave out. */
export function refuseMissingService(address: string) {
  const [before, setting] = address.split(MISSING);
  if (!before && setting) throw new MissingServiceError(setting.split('/')[0]!);
}
