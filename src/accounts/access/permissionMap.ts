import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';

export type PermissionKey = Lowercase<PermissionId>;
/** A person's permissions in one workspace: a boolean for every existing key. */
export type PermissionMap = Readonly<Record<PermissionKey, boolean>>;

const ids: readonly PermissionId[] = Object.values(PERMISSION_IDS).flat();
const toKey = <Id extends string>(id: Id) => id.toLowerCase() as Lowercase<Id>;

/** The keys by the server's ids: `PERMISSION_KEYS.ALL_CALENDARS` is "all_calendars". */
export const PERMISSION_KEYS = Object.fromEntries(ids.map((id) => [id, toKey(id)])) as {
  readonly [Id in PermissionId]: Lowercase<Id>;
};
export const ALL_PERMISSION_KEYS: readonly PermissionKey[] = Object.values(PERMISSION_KEYS);

export function toPermissionMap(grantedIds: readonly string[]): PermissionMap {
  const granted = new Set(grantedIds.map(toKey));
  return Object.fromEntries(ALL_PERMISSION_KEYS.map((key) => [key, granted.has(key)])) as PermissionMap;
}

/**
 * Used for a workspace whose permissions haven't loaded. Somebody without any permission has a separate map, so
 * comparing with this one distinguishes "not yet" from "no".
 */
export const NO_PERMISSIONS = toPermissionMap([]);

export interface PermissionDemand {
  /** Requires all permissions or, with `any`, at least one. */
  keys: PermissionKey | readonly PermissionKey[];
  any?: boolean;
}

export function hasPermissions(permissions: PermissionMap, { keys, any = false }: PermissionDemand): boolean {
  const wanted = typeof keys === 'string' ? [keys] : keys;
  const isHeld = (key: PermissionKey) => permissions[key];
  return any ? wanted.some(isHeld) : wanted.every(isHeld);
}

type CamelCase<Key extends string> = Key extends `${infer First}_${infer Rest}`
  ? `${First}${Capitalize<CamelCase<Rest>>}`
  : Key;

export type NamedPermissions<Key extends PermissionKey = PermissionKey> = {
  readonly [Name in Key as CamelCase<Name>]: boolean;
};

/** Permissions by their names in views: `allCalendars` for all_calendars. */
export const namePermissions = <Key extends PermissionKey>(
  permissions: PermissionMap,
  keys: readonly Key[],
) =>
  Object.fromEntries(
    keys.map((key) => [key.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase()), permissions[key]]),
  ) as NamedPermissions<Key>;
