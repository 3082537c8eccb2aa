import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const MARK = 'scrypt:';
const LENGTH = 32;

function hash(password: string, salt: string) {
  return `${MARK}${salt}:${scryptSync(password, salt, LENGTH).toString('base64')}`;
}

const isHash = (password: string) => password.startsWith(MARK);

/** Worlds in memory have passwords as they were typed, stored ones only their hashes. */
export function isPassword(known: string | null, typed: unknown): boolean {
  if (known === null || typeof typed !== 'string') return false;
  if (!isHash(known)) return known === typed;
  const [, salt = ''] = known.split(':');
  const [wanted, given] = [known, hash(typed, salt)].map((text) => Buffer.from(text));
  return wanted!.length === given!.length && timingSafeEqual(wanted!, given!);
}

/** Rows are stored more often than their passwords change, so hashes are reused. */
const hashes = new Map<string, string>();

function hashed(password: string, id: string): string {
  if (isHash(password)) return password;
  const key = `${id} ${password}`;
  const known = hashes.get(key) ?? hash(password, randomBytes(16).toString('base64url'));
  hashes.set(key, known);
  return known;
}

const WITH_PASSWORDS = new Set(['accounts', 'accountTokens', 'dataConnections', 'gtoConnections']);

interface WithPassword {
  id: string;
  password?: string | null;
  identity?: { password: string | null };
}

/** A row as it may be stored. */
export function withHashedPasswords<Row extends { id: string }>(table: string, row: Row): Row {
  if (!WITH_PASSWORDS.has(table)) return row;
  const { id, password, identity } = row as WithPassword;
  return {
    ...row,
    ...(password && { password: hashed(password, id) }),
    ...(identity?.password && { identity: { ...identity, password: hashed(identity.password, id) } }),
  };
}
