import { counterOf, visibleSale } from '#sandbox/engines/orders/counter.ts';
import { isFiscallyLocked } from '#sandbox/engines/sales/fiscal.ts';
import { tellOfReopening } from '#sandbox/engines/reopenVisit.ts';
import { hindranceOfVoid, visitsToldOf, voidSale } from '#sandbox/engines/sales/voidSale.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { refusedForm, relatedRecords } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Reassignment } from '#sandbox/model/sales.ts';
import { addEvent } from './activity.ts';

interface Assignment {
  attributes?: { id?: string; amount?: number; employeeId?: string | number };
}

function voidableSale(request: RestRequest) {
  request.demand('DELETE_INVOICES');
  const sale = visibleSale(request, request.params.id!);
  const code = hindranceOfVoid(request.tables, sale);
  if (code) throw refusedForm([{ code }]);
  return sale;
}

/** Changes only who did the work, and no amounts. */
function reassign(request: RestRequest) {
  const { tables, body, own } = request;
  request.demand('CAN_EDIT_SALE');
  const sale = visibleSale(request, request.params.id!);
  if (sale.voidance) throw refusedForm([{ code: 'already-voided' }]);
  const sent = (name: string) =>
    (relatedRecords<Assignment>(body, name) ?? []).map(({ attributes }) => attributes ?? {});
  const reassigned: Reassignment[] = [];
  const assigned = <Part extends { id: string; employeeId: string | null }>(
    part: Part,
    name: string,
    wanted?: string | number,
  ): Part => {
    if (!wanted || String(wanted) === part.employeeId) return part;
    const { id: employeeId } = own(tables.employees, String(wanted));
    reassigned.push({
      id: `${reassigned.length}`,
      name,
      previousEmployeeId: part.employeeId,
      newEmployeeId: employeeId,
    });
    return { ...part, employeeId };
  };
  const wantedFor = (name: string, id: string) => sent(name).find((one) => String(one.id) === id)?.employeeId;

  const sentTips = sent('tips');
  if (
    sentTips.length &&
    sentTips.map(({ amount }) => Number(amount)).join() !==
      sale.tips.map(({ amount }) => Number(amount)).join()
  )
    throw new Refusal(422, 'These are not the tips of this sale.');
  const items = sale.items.map((item) => assigned(item, item.name, wantedFor('saleItems', item.id)));
  const tips = sale.tips.map((tip, index) => assigned(tip, 'Tip', sentTips[index]?.employeeId));
  const payments = tables.paymentsOfSale(sale.id).flatMap((payment) => {
    const changed = assigned(payment, payment.description, wantedFor('payments', payment.id));
    return changed === payment ? [] : changed;
  });
  if (payments.length && isFiscallyLocked(tables, sale)) throw refusedForm([{ code: 'fiscal-lock' }]);
  if (!reassigned.length) return;

  tables.sales.change(sale.id, { items, tips });
  for (const { id, employeeId } of payments) tables.payments.change(id, { employeeId });
  addEvent(request, sale, { kind: 'REASSIGNED', text: '', reassigned });
}

export default restDomain({
  'GET /sales/:id/check-voidance': (request) => {
    voidableSale(request);
    return noContent();
  },

  'DELETE /sales/:id': (request) => {
    const { world, tables, query, employee } = request;
    const sale = voidableSale(request);
    const told = query.get('notifyClients') === 'true' ? visitsToldOf(tables, sale) : [];
    voidSale(counterOf(request), sale, employee.id);
    for (const appointment of told) tellOfReopening(world, appointment);
    return noContent();
  },

  'PATCH /sales-update-requests/:id': (request) => {
    reassign(request);
    return noContent();
  },
});
