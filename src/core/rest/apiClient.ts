import { camelCaseDeep, kebabCaseDeep } from '#src/core/json-api/keyCase.ts';
import { asAttempt } from '#src/core/notices/toastService.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { toSentUrl } from '#src/core/startup/appUpdates.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { noteSources, sourcesOf, whoAsks } from './openReads.ts';
import { toQueryString } from './queryString.ts';
import { readResponseSignals } from './responseSignals.ts';

/** A failed call of a service with its own client. Callers find the answer's `status` in `original`. */
export class ApiClientError extends Error {
  override name = 'ApiClientError';
  readonly kind: 'config' | 'network' | 'response';
  readonly original: Response | undefined;

  constructor(kind: ApiClientError['kind'], message: string, original?: Response, cause?: unknown) {
    super(message, { cause });
    this.kind = kind;
    this.original = original;
  }

  // The same shape as for other services, so that the same code tells a refusal from a lost answer.
  get response() {
    return this.original;
  }
  get status() {
    return this.original?.status;
  }
}

interface ClientConfig {
  rootUrl: string;
  fetcher?: typeof fetch;
  successCallback?: (operation: string, request: unknown, answer: unknown) => void;
  transformResponsePayload?: (operation: string, answer: unknown) => unknown;
}

interface Call {
  method?: string;
  /** The path below the root, with its leading slash. */
  path: string;
  /** Parameters without a value are left out. */
  query?: Record<string, unknown>;
  headers?: Record<string, string | undefined>;
  /** Sent with its member names in kebab case. */
  body?: unknown;
}

/** The shared part of the services' own clients. The operations are defined by the features. */
export function createApiClient() {
  let config: Partial<ClientConfig> = {};

  const send = (call: Call, options?: RequestInit) =>
    asAttempt(`${call.method ?? 'GET'} ${config.rootUrl}${call.path}`, () => ask(call, options));

  async function ask(
    { method = 'GET', path, query = {}, headers = {}, body }: Call,
    options: RequestInit = {},
  ) {
    const reads = whoAsks();
    const { rootUrl, fetcher = fetch } = config;

    const init = {
      ...getFetchDefaults(),
      method,
      ...(body !== undefined && { body: JSON.stringify(kebabCaseDeep(body)) }),
    };
    if (body !== undefined) init.headers.set('Content-Type', 'application/json');
    for (const [name, value] of Object.entries(headers)) if (value) init.headers.set(name, value);
    new Headers(options.headers).forEach((value, name) => init.headers.set(name, value));

    const request = fetcher(toSentUrl(withCurrentWorkspace(rootUrl + path + toQueryString(query))), {
      ...init,
      ...options,
      headers: init.headers,
    });
    const response = await dropAfterReset(request).catch((cause: unknown) => {
      throw new ApiClientError('network', 'No answer came.', undefined, cause);
    });
    readResponseSignals(response);
    noteSources(sourcesOf(response), reads);
    if (!response.ok) {
      throw new ApiClientError('response', `The service answered ${response.status}.`, response);
    }
    return response;
  }

  return {
    /** A later call replaces the root, and only those other options that it names. */
    init({ rootUrl, ...optional }: ClientConfig) {
      if (!rootUrl) throw new ApiClientError('config', 'Expected rootUrl to be a non-empty string');
      const given = Object.entries(optional).filter(([, value]) => value !== undefined);
      config = { ...config, ...Object.fromEntries(given), rootUrl };
    },

    /** For answers without a body, or whose body isn't needed. */
    send,

    /** `request` is the argument of the operation; the callbacks receive it. */
    async call<Answer>(
      operation: string,
      call: Call,
      request?: unknown,
      options?: RequestInit,
    ): Promise<Answer> {
      const response = await send(call, options);
      const answer = camelCaseDeep(await response.json());
      config.successCallback?.(operation, request, answer);
      return (config.transformResponsePayload?.(operation, answer) ?? answer) as Answer;
    },
  };
}

const coreClient = createApiClient();
export const initApiClient = coreClient.init;
export const membershipsClientCore = createApiClient();
export const giftCardsClientCore = createApiClient();

interface GeolocationParams {
  ip?: string;
  QuorvelLanguage?: string;
}

interface Geolocation {
  data: { attributes: { countryCode: string; subdivisionCode?: string } };
}

/** Where the visitor is, by their IP address. */
export const readGeolocation = (params: GeolocationParams = {}, options?: RequestInit) =>
  coreClient.call<Geolocation>(
    'readGeolocation',
    {
      path: '/geolocation',
      query: { ip: params.ip },
      headers: { 'Quorvel-Language': params.QuorvelLanguage },
    },
    params,
    options,
  );
