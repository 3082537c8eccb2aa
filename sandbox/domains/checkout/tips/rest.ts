// The page behind the link in a thank-you message. Anyone who has the link may leave one tip.
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { ownersAt } from '#sandbox/engines/wallets/whoseMoney.ts';
import { tellOfTip } from '#sandbox/engines/orders/tellPayer.ts';
import { PAID_IN_PERSON } from '#sandbox/engines/payments/charges.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { shareTip } from '#sandbox/engines/tips/giveTips.ts';
import { tipBaseOf, tipSettingsAt } from '#sandbox/engines/tips/tipSettings.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Sale, TipInvitation } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { percentOf } from '#src/checkout/shared/tipAmounts.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * The percentage becomes text because the form posts it back as text and the handler compares it
 * strictly. With a base of 58.00 and two decimal places, 10 percent gives the choice '10' with
 * 5.80.
 */
function choicesFor(tables: Tables, sale: Sale) {
  const order = tables.orders.need(sale.orderId);
  const settings = tipSettingsAt(tables, sale);
  const base = Number(tipBaseOf(settings, order));
  return settings.percentageValues.map((percent) => ({
    percent: String(percent),
    amount: roundAmount(percentOf(base, percent, sale.places), sale.places),
  }));
}

/** The work of those whom the sale names now: it may have been somebody else's than the order said. */
function workOf(tables: Tables, { orderId, items }: Sale) {
  const order = tables.orders.need(orderId);
  // Employees are matched by item id. An item that the sale doesn't have gets null, and the stored
  // order itself isn't changed, as the result is a copy.
  const doneBy = new Map(items.map(({ id, employeeId }) => [id, employeeId]));
  return {
    ...order,
    items: order.items.map((item) => ({ ...item, employeeId: doneBy.get(item.id) ?? null })),
  };
}

/**
 * Records the tip on the sale, as a payment and on the invitation, and tells people afterwards. It
 * checks nothing itself: the caller must have made sure that the invitation is unused and the sale
 * isn't voided.
 */
function give(request: RestRequest, { id, appointmentId }: TipInvitation, sale: Sale, amount: string) {
  const { tables } = request;
  const { businessId, clientId } = sale;
  const locationId = presentPlaceOf(tables, sale.locationId);
  const author = authorFor(request.world, businessId, null);
  const { now: at } = author;
  const ownerOf = ownersAt(tables, businessId, at);
  // shareTip may split the amount, so each share becomes a tip with its own id and owner. All of
  // them carry the same time and place.
  const given = shareTip(author, workOf(tables, sale), amount).map((share) => ({
    ...share,
    ...ownerOf(share),
    id: tables.orderParts.newId(businessId),
    channel: 'POST_TIP' as const,
    at,
    locationId,
  }));
  // Tips that were given at checkout stay, and the new ones are added behind them.
  tables.sales.change(sale.id, { tips: [...sale.tips, ...given] });
  // There is one payment for the whole amount, however many shares there are. It belongs to the
  // sale and to no order. Fields after the spread win over those of PAID_IN_PERSON.
  tables.payments.add({
    ...PAID_IN_PERSON,
    id: tables.payments.newId(businessId),
    businessId,
    orderId: null,
    saleId: sale.id,
    amount,
    description: 'Tip',
    employeeId: null,
    paymentMethodType: 'PAY_BY_LINK',
    paymentMethodId: 'tip',
    change: roundAmount(0, sale.places),
    createdAt: at,
    isPostTip: true,
  });
  // The amount marks the invitation as used: from now on the page says thank you and a further
  // post gives nothing.
  tables.tipInvitations.change(id, { amount });
  // Each message names the share and not the whole tip. A share without an employee is still
  // reported, with an empty list of employees.
  for (const { employeeId, amount: share } of given)
    author.tellTeam?.({
      type: 'tip_received',
      businessId,
      locationId,
      clientId,
      amount: share,
      appointmentId: sale.appointmentIds[0],
      employeeIds: employeeId ? [employeeId] : [],
    });
  // The client hears of the tip through the visit, so without a stored visit no message goes out.
  const visit = tables.appointments.get(appointmentId);
  if (visit) tellOfTip(request.world, visit, amount);
  request.world.publish({ table: 'sales', businessId, ids: [sale.id] });
}

function show(request: RestRequest) {
  const { tables, params } = request;
  const invitation = tables.tipInvitations.get(params.id);
  const sale = tables.sales.get(invitation?.saleId);
  // An unknown link, a missing sale and a voided one all get the same page.
  if (!invitation || !sale || sale.voidance) return invalidLink(request);
  const { name } = tables.businesses.need(sale.businessId);
  const words = pageWords(request, sale.businessId);
  const { say, price, faceValue } = words;
  const salon = escapeHtml(name);
  if (invitation.amount)
    return clientPage(
      say('Thank you'),
      `<p>${say('Your $1 tip went to the team at $2.', faceValue(invitation.amount), salon)}</p>`,
      words,
    );
  // Each button sends just its percentage. The amount on it is for reading and doesn't come back
  // with the form.
  const buttons = choicesFor(tables, sale).map(
    ({ percent, amount }) =>
      `<button name="percent" value="${percent}">${price(amount)} (${words.percent(percent)})</button>`,
  );
  return clientPage(
    say('Leave a tip'),
    `<p>${say('Your tip goes to the team at $1. You’re paying with the test card Visa *4242.', salon)}</p><form method="post">${buttons.join('\n')}</form>`,
    words,
  );
}

export default restDomain(
  {
    'GET /:id': show,
    'POST /:id': (request) => {
      const { tables, params, body } = request;
      const invitation = tables.tipInvitations.get(params.id);
      const sale = tables.sales.get(invitation?.saleId);
      // Object turns a missing body into an empty object, so the destructuring can't fail; percent
      // is then undefined and matches no choice.
      const { percent } = Object(body) as { percent?: string };
      // The choices are worked out again, so a percentage that isn't offered finds nothing and the
      // amount comes from here, not from the request.
      const chosen = sale && choicesFor(tables, sale).find((one) => one.percent === percent);
      // A second post, a voided sale or a tip of zero skips this and just shows the page. After a
      // tip, show reads the invitation again and finds the amount.
      if (invitation && !invitation.amount && sale && !sale.voidance && chosen && isPositive(chosen.amount))
        give(request, invitation, sale, chosen.amount);
      return show(request);
    },
  },
  '/tip',
);
