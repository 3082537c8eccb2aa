/*
 * Answers three requests about a sale that has been made: whether it can be voided, voiding it,
 * and giving its work to other employees. The check and the voiding both go through voidableSale,
 * so what stops the one stops the other. A reassignment first works out the new lines and
 * payments, noting each change of hands in one list, and only then writes to the sale and its
 * payments. Refusals are thrown, so no later step runs after one.
 */
import { givenTo } from '#sandbox/engines/wallets/whoseMoney.ts';
import { correctPay } from '#sandbox/engines/wages/correctPay.ts';
import { visibleSale } from '#sandbox/engines/orders/orders.ts';
import { isFiscallyLocked } from '#sandbox/engines/locations/fiscal.ts';
import { tellOfReopening } from '#sandbox/engines/visits/reopenVisit.ts';
import { voidAsSeen } from '#sandbox/engines/refunds/rehearseVoid.ts';
import { hindranceOfVoid, visitsToldOf } from '#sandbox/engines/refunds/voidSale.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, linkTo, refusedForm, relatedRecords, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Reassignment, Sale } from '#sandbox/model/sales.ts';
import { dayOnClock, todayIn } from '#sandbox/world/wallClock.ts';
import type { VoidanceWarningType, VoidCheckCode } from '#src/checkout/wire.ts';
import { addEvent } from './activity.ts';
import { authorOf } from '#sandbox/world/author.ts';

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

/** Voiding a sale changes the month in which it was made. Once that is over, its accounts may be closed. */
function voidanceWarnings({ world, workspace }: RestRequest, { id, createdAt }: Sale) {
  // Both days are cut to year and month and compared as text, which works because the year comes
  // first. A sale of 2024-01-31 seen on 2024-02-01 compares '2024-01' with '2024-02' and gets the
  // warning. Both use the workspace's clock, so midnight falls at the same moment for them.
  const isOver =
    dayOnClock(workspace)(createdAt).slice(0, 7) < todayIn(world, workspace.timeZone).toString().slice(0, 7);
  return isOver
    ? [
        resource('sale-voidance-warnings', {
          id: `${id}-month`,
          warningType: 'finished_month' satisfies VoidanceWarningType,
          metadata: { date: createdAt },
        }),
      ]
    : [];
}

/** Changes only who did the work, and no amounts. */
function reassign(request: RestRequest) {
  const { tables, body, own } = request;
  request.demand('CAN_EDIT_SALE');
  const sale = visibleSale(request, request.params.id!);
  if (sale.voidance) throw refusedForm([{ code: 'already-voided' }]);
  // A relation that wasn't sent counts as an empty list, and a record without attributes as an
  // empty object. No record is dropped, because tips are matched by their position.
  const sent = (name: string) =>
    (relatedRecords<Assignment>(body, name) ?? []).map(({ attributes }) => attributes ?? {});
  const reassigned: Reassignment[] = [];
  // Hands back the very same object when nothing changes. The callers compare by identity to see
  // whether anybody was replaced, so a copy here would make each line look changed.
  const assigned = <Part extends { id: string; employeeId: string | null }>(
    part: Part,
    name: string,
    wanted?: string | number,
  ): Part => {
    // A missing employee means "leave as it is", so a line can't be left without anybody this way.
    // The id may come as a number, hence the comparison as text: 7 equals '7'.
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
  // Tips are matched by position, so the amounts sent must be the sale's own in the same order. As
  // numbers, 5 and '5.00' are equal. A request without tips skips this check and leaves them
  // alone.
  if (
    sentTips.length &&
    sentTips.map(({ amount }) => Number(amount)).join() !==
      sale.tips.map(({ amount }) => Number(amount)).join()
  )
    throw new Refusal(422, 'These tips don’t belong to this sale.');
  const given = <Line extends Sale['items' | 'tips'][number]>(
    line: Line,
    name: string,
    wanted?: string | number,
  ) => {
    const changed = assigned(line, name, wanted);
    return changed === line ? line : givenTo(tables, sale, line, changed.employeeId!);
  };
  const items = sale.items.map((item) => given(item, item.name, wantedFor('saleItems', item.id)));
  const tips = sale.tips.map((tip, index) => given(tip, 'Tip', sentTips[index]?.employeeId));
  const payments = tables.paymentsOfSale(sale.id).flatMap((payment) => {
    const changed = assigned(payment, payment.description, wantedFor('payments', payment.id));
    return changed === payment ? [] : changed;
  });
  // The lock matters only if a payment changes hands; items and tips alone pass. It is checked
  // before the sale and the payments are written, so a refusal leaves neither half changed.
  if (payments.length && isFiscallyLocked(tables, sale)) throw refusedForm([{ code: 'fiscal-lock' }]);
  if (!reassigned.length) return;

  // Both the one who loses the work and the one who gets it are concerned. An item and a tip that
  // go from A to B give four entries, which the set reduces to two; null stands for a line that
  // was nobody's.
  const people = reassigned.flatMap(({ previousEmployeeId, newEmployeeId }) => [
    previousEmployeeId,
    newEmployeeId,
  ]);
  correctPay(
    request,
    sale,
    [...new Set(people)].filter((id) => id !== null),
    () => tables.sales.change(sale.id, { items, tips }),
  );
  // Payments have a table of their own, so changing the sale doesn't reach them.
  for (const { id, employeeId } of payments) tables.payments.change(id, { employeeId });
  addEvent(request, sale, { kind: 'REASSIGNED', text: '', reassigned });
}

export default restDomain({
  'GET /sales/:id/check-voidance': (request) => {
    const sale = voidableSale(request);
    const warnings = voidanceWarnings(request, sale);
    const related = { saleVoidanceWarnings: warnings.map(linkTo) };
    return jsonApi(resource('sales', { id: sale.id }, related), { included: warnings });
  },

  'DELETE /sales/:id': (request) => {
    const { world, tables, query } = request;
    const sale = voidableSale(request);
    // Gathered before the voiding but told after it, so nobody hears of a voiding that was
    // refused.
    const told = query.get('notifyClients') === 'true' ? visitsToldOf(tables, sale) : [];
    const seen = query.get('seenMoves');
    voidAsSeen(world, authorOf(request), sale, seen?.split(','), () =>
      refusedForm([{ code: 'money-changed' satisfies VoidCheckCode }]),
    );
    for (const appointment of told) tellOfReopening(world, appointment);
    return noContent();
  },

  'PATCH /sales-update-requests/:id': (request) => {
    // Despite the path, the id is that of the sale: reassign looks it up among the sales.
    reassign(request);
    return noContent();
  },
});
