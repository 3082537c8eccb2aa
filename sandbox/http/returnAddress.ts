import { Refusal } from './answers.ts';
import { isForeignHost } from './loopback.ts';
import type { Visit } from './Visit.ts';

/** Where a page of authorisation leads back to: an application on this machine, and nowhere else. */
export function returnAddress({ query }: Pick<Visit, 'query'>) {
  const address = URL.parse(query.get('redirect_uri') ?? '');
  if (address?.protocol !== 'http:' || isForeignHost({ host: address.host }))
    throw new Refusal(400, 'This address doesn’t belong to the application.');
  return address;
}
