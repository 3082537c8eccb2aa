/** A failed request. Without a status no answer came. */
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

/** Nothing was sent: whoever serves the page has left out where the service is. The message says which. */
export class MissingServiceError extends ApiRequestError {
  override name = 'MissingServiceError';
}
