export interface Answer {
  status: number;
  headers?: Record<string, string>;
  body?: unknown;
}

/**
 * Thrown anywhere below a request, it becomes the request's answer: over REST with this body, over GraphQL as an
 * error with these extensions (`{ code: 'DUPLICATE_NAME', details: { fields: { name: '...' } } }`).
 */
export class Refusal extends Error {
  status: number;
  body: Record<string, unknown> | undefined;

  constructor(status: number, message: string, body?: Record<string, unknown>) {
    super(message);
    this.status = status;
    this.body = body;
  }
}

export const invalid = (message: string) => new Refusal(422, message, { code: 'INVALID' });

export const json = (body: unknown, status = 200): Answer => ({ status, body });
export const noContent = (): Answer => ({ status: 204 });
export const page = (html: string): Answer => ({
  status: 200,
  headers: { 'Content-Type': 'text/html; charset=utf-8' },
  body: html,
});
