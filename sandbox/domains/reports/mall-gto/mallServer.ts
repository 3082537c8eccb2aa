// The malls, and what their servers know of a tenant.
import { createHash } from 'node:crypto';
import type { Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isPassword } from '#sandbox/world/passwords.ts';
import type { GtoConnection } from './model.ts';

export const MALLS = [
  { id: 'orchard-arcade', name: 'Orchard Arcade', posInterfaceName: 'Arcade POS' },
  { id: 'harbour-walk', name: 'Harbour Walk', posInterfaceName: 'Harbour Sales Link' },
  { id: 'tampines-court', name: 'Tampines Court', posInterfaceName: 'Court POS' },
];

/**
 * Gives undefined for an id that isn't in the list.
 */
export const mallOf = (id: string) => MALLS.find((mall) => mall.id === id);

/** What the mall told the location's people when they moved in. */
export const tenantOf = ({ id }: Pick<Location, 'id'>) => ({
  tenantId: `T${id}`,
  username: `tenant${id}`,
  password: createHash('sha256').update(`mall ${id}`).digest('base64url').slice(0, 12),
});

/**
 * Builds the name from any id, without looking whether there is such a mall.
 */
export const hostOf = (mallId: string) => `sftp.${mallId}.example`;

/**
 * Only what the server compares, so that details can be checked whether or not they are stored as
 * a connection.
 */
type SignIn = Pick<
  GtoConnection,
  'mallId' | 'locationId' | 'host' | 'port' | 'tenantId' | 'username' | 'password' | 'publicKey'
> & { authenticationType: string };

export function letsIn(tables: Tables, sent: SignIn) {
  const tenant = tenantOf({ id: sent.locationId });
  // These must match exactly, whichever way the tenant signs in.
  const isKnown =
    sent.host === hostOf(sent.mallId) &&
    sent.port === 22 &&
    sent.tenantId === tenant.tenantId &&
    sent.username === tenant.username;
  if (!isKnown) return false;
  if (sent.authenticationType === 'PASSWORD') return isPassword(sent.password, tenant.password);
  // Any type but PASSWORD counts as a key. It must equal the one stored for the location, so a
  // location that has never got a key is refused.
  return sent.publicKey !== null && tables.mallKeys.get(sent.locationId)?.publicKey === sent.publicKey;
}
