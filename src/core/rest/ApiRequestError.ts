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

/** Nothing was sent, because the page's settings don't name the service's address. The message says which one. */
export class MissingServiceError extends ApiRequestError {
  override name = 'MissingServiceError';
}
