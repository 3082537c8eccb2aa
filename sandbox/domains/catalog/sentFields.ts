import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, refusedForm } from '#sandbox/http/jsonApi.ts';
import type { ServiceGroup } from '#sandbox/model/catalog.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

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

/** The fields of a group of services, new or changed. */
export function readGroupFields(body: unknown) {
  const { name = '', appointmentColor = '', description = '' } = attributesOf<ServiceGroup>(body);
  demandValid({
    name: name.trim(),
    appointmentColor: Object.hasOwn(APPOINTMENT_COLOR_KEYS, appointmentColor),
  });
  return { name, appointmentColor, description };
}
