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

/** The page's settings don't contain the service's address. The message names what was asked of it. */
export class MissingServiceError extends ApiRequestError {
  override name = 'MissingServiceError';

  constructor(question: string) {
    super(`The settings name no service for "${question}".`);
  }
}
