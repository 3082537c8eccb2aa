// What somebody chose for a deal or for the busy hours, checked: each id is one of the business's own.
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Selection } from '#src/marketing/wire.ts';

type Sent = Partial<Selection> | null | undefined;

const read = (sent: Sent, demandOwn: (id: string) => unknown): Selection => {
  const { all = false, ids = [] } = sent ?? {};
  // With `all`, the ids aren't needed.
  const known = all === true ? [] : ids.map(String);
  known.forEach(demandOwn);
  return { all: all === true, ids: known };
};

export const readServices = ({ own, tables }: Visit, sent: Sent) =>
  read(sent, (id) => own(tables.services, tables.pricingLevels.get(id)?.serviceId));

export const readPackages = ({ own, tables }: Visit, sent: Sent) =>
  read(sent, (id) => own(tables.bundles, id));

export const readMemberships = ({ own, tables }: Visit, sent: Sent) =>
  read(sent, (id) => own(tables.membershipTemplates, id));

export const readVouchers = ({ own, tables }: Visit, sent: Sent) =>
  read(sent, (id) => own(tables.voucherTemplates, id));

/** An empty selection is a mistake and never means everybody. */
export function readEmployees({ own, tables }: Visit, sent: Sent): Selection {
  const chosen = read(sent, (id) => own(tables.employees, id));
  if (!chosen.all && !chosen.ids.length) throw refusedForm([{ field: 'employees', code: 'blank' }]);
  return chosen;
}

export const isEmpty = (selection: Selection | undefined) => !selection?.all && !selection?.ids.length;
