import { Refusal } from './answers.ts';
import { refusedForm } from './jsonApi.ts';
import Big from 'big.js';

/** Only the sent fields that `blank` also has, so that nobody can set an id or a business. */
export const knownFields = <Fields extends object>(blank: Fields, sent: object) =>
  Object.fromEntries(Object.entries(sent).filter(([name]) => Object.hasOwn(blank, name))) as Partial<Fields>;

export const isAmount = (text: unknown) => /^\d{1,9}(\.\d{1,3})?$/.test(String(text));

/** Either null, for all of them, or a list of ids. */
export const isChoice = (ids: unknown) =>
  ids === null || (Array.isArray(ids) && ids.length > 0 && ids.every((id) => typeof id === 'string'));

/** What is deleted stays in its table, but can't be opened or changed. */
export function undeleted<Row extends { deletedAt?: string | null; isDeleted?: boolean }>(row: Row) {
  if (row.deletedAt || row.isDeleted) throw new Refusal(404, 'This has been deleted.');
  return row;
}

/** Refuses with every field whose check is false. */
export function demandValid(checks: Record<string, unknown>) {
  const wrong = Object.keys(checks).filter((field) => !checks[field]);
  if (wrong.length) throw refusedForm(wrong.map((field) => ({ code: 'invalid', field })));
}

/** The ids of a batch sorting, in their new order. */
export const sortedIdsOf = (body: unknown) =>
  ((body as { data?: { id: string }[] } | undefined)?.data ?? []).map(({ id }) => String(id));

export const numberIn = (query: URLSearchParams, name: string) => Number(query.get(name)) || null;

export const refusedField = (field: string, code = 'invalid') => refusedForm([{ code, field }]);

export function readText(value: unknown, field: string, limit: number): string {
  if (typeof value !== 'string') throw refusedField(field);
  if (value.trim().length > limit) throw refusedField(field, 'too_long');
  return value.trim();
}

/** A name that none of the `others` has; the record with `ownId` may keep its own. */
export function readName(value: unknown, others: readonly { id: string; name: string }[], ownId?: string) {
  const name = readText(value ?? '', 'name', 100);
  if (!name) throw refusedField('name', 'blank');
  const isTaken = others.some(
    (other) => other.id !== ownId && other.name.toLowerCase() === name.toLowerCase(),
  );
  if (isTaken) throw refusedField('name', 'taken');
  return name;
}

export function readDecimal(value: unknown, field: string, highest: number): Big {
  const text = String(value);
  if (!/^(\d+\.?\d*|\.\d+)$/.test(text) || Number(text) > highest) throw refusedField(field);
  return new Big(text);
}
