type Params = Readonly<Record<string, unknown>>;

const isGiven = ([, value]: [string, unknown]) => value !== undefined && value !== null;

/**
 * "?offset=0&ids[]=1&ids[]=2", or "" when there is nothing to send. An empty list is sent as one empty entry, because a
 * service takes a missing list to mean "all".
 */
export function toQueryString(params: Params): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params).filter(isGiven)) {
    if (!Array.isArray(value)) query.append(name, String(value));
    else for (const item of value.length ? value : ['']) query.append(`${name}[]`, String(item));
  }
  const text = query.toString();
  return text && `?${text}`;
}

/** A form-encoded body, for `makeApiParams`; the browser adds its content type. */
export const toFormBody = (values: Params) => new URLSearchParams(toQueryString(values));
