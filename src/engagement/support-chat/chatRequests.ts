// Requests to the chat's service. Its token is kept here and nowhere else: a reload forgets it.
import { getFetchDefaults, readJsonBody, withJsonContentType } from '#src/core/startup/http.ts';

interface SessionData {
  token: string;
}

/** Returns an address of the chat's service. The page knows the service's location and the business. */
export type AddressOf = (path: string) => string;

export class ChatRequestError extends Error {
  /** Undefined if no answer came. */
  readonly status: number | undefined;
  constructor(message: string, status?: number) {
    super(message);
    this.status = status;
  }
}

let addressOf: AddressOf = (path) => path;
export const setChatAddress = (given: AddressOf) => void (addressOf = given);

interface Options {
  body?: unknown;
  token?: string;
  signal?: AbortSignal;
  /** Lets the request finish even if the page is being closed. */
  keepalive?: boolean;
}

export async function askChat<Answer>(method: 'GET' | 'POST', path: string, options: Options = {}) {
  const { body, token, signal, keepalive } = options;
  const { headers, ...defaults } = getFetchDefaults();
  if (token) headers.set('Authorization', `Bearer ${token}`);
  const request = { ...defaults, headers, method, signal, keepalive };
  const response = await fetch(
    addressOf(path),
    body === undefined ? request : withJsonContentType({ ...request, body: JSON.stringify(body) }),
  ).catch((error: unknown) => {
    if (signal?.aborted) throw error;
    throw new ChatRequestError('The support chat can’t be reached.');
  });
  if (!response.ok)
    throw new ChatRequestError(`The support chat answered ${response.status}.`, response.status);
  return (await readJsonBody(response)) as Answer;
}

let kept: SessionData | null = null;

export const sessionDataHandler = {
  get: () => kept,
  store: (data: SessionData) => void (kept = data),
  clear: () => void (kept = null),
  async endConversation() {
    if (kept) await askChat('POST', '/end', { body: {}, token: kept.token, keepalive: true });
  },
};

export async function getUpdatedToken(): Promise<SessionData> {
  console.info('sessionDataHandler: trying to get updated token from BE');
  const current = sessionDataHandler.get();
  if (!current) throw new Error("Can't update token: current token doesn't exist");
  const reply = await askChat<Partial<SessionData>>('POST', '/refreshToken', {
    body: { token: current.token },
  }).catch((error: unknown) => {
    throw new Error(`Something went wrong when trying to get an updated token: ${String(error)}`, {
      cause: error,
    });
  });
  const updated = { ...current, ...reply };
  // The conversation may have ended in the meantime: then it must stay cleared.
  if (sessionDataHandler.get() === current) sessionDataHandler.store(updated);
  return updated;
}

/** Sends a request with the conversation's token, which expires. */
export async function askAsMember<Answer>(method: 'GET' | 'POST', path: string, options: Options = {}) {
  const token = sessionDataHandler.get()?.token;
  try {
    return await askChat<Answer>(method, path, { ...options, token });
  } catch (error) {
    if (!token || !(error instanceof ChatRequestError) || error.status !== 401) throw error;
    const updated = await getUpdatedToken();
    return askChat<Answer>(method, path, { ...options, token: updated.token });
  }
}
