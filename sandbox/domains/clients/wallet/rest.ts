/*
 * Answers three read-only requests about what one client holds: memberships, vouchers and saved
 * cards. Each handler resolves the client through clientWithHistory and turns the rows it finds
 * into JSON:API resources. The memberships and vouchers are sorted newest first, given their
 * computed fields, filtered by the query and only then cut into a page, so the filters and the
 * page's meta work on the whole list.
 */
import { newestFirst, pageOf } from '#sandbox/domains/clients/listing.ts';
import { seesSale } from '#sandbox/engines/orders/orders.ts';
import { membershipOnWire } from '#sandbox/engines/onWire/soldOnWire.ts';
import { clientWithHistory } from '#sandbox/domains/clients/history/rest.ts';
import { cardsToOffer } from '#sandbox/engines/payments/cards.ts';
import { remainingValueOf, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * A missing or empty parameter lets everything through. Otherwise the value must equal one of the
 * comma-separated ones, so status=A,B keeps A and B.
 */
const fits = (query: URLSearchParams, name: string, value: string) =>
  !query.get(name) || query.get(name)!.split(',').includes(value);

export default restDomain({
  'GET /customers/:id/paid-plans': (visit) => {
    const { tables, query } = visit;
    const matches = matcherOf(query.get('name') ?? '');
    // The index becomes sortingId, 0 for the newest. It is taken before filtering, so an entry
    // keeps its number whatever name, status or type is asked for.
    const entries = newestFirst(
      tables.membershipsOfClient(clientWithHistory(visit).id),
      ({ soldAt }) => soldAt,
    )
      .map((membership, sortingId) => ({ ...membershipOnWire(visit, membership), sortingId }))
      .filter(
        ({ name, status, type }) =>
          matches(name) && fits(query, 'status', status) && fits(query, 'type', type),
      );
    const { rows, meta } = pageOf(entries, query);
    return jsonApi(
      rows.map((entry) => resource('customer-paid-plan-entries', entry)),
      { meta },
    );
  },

  'GET /customers/:id/vouchers': (visit) => {
    const { tables, query } = visit;
    const vouchers = newestFirst(tables.vouchersOfClient(clientWithHistory(visit).id), ({ soldAt }) => soldAt)
      .map((voucher) => {
        const { id, title, value, expiresOn, saleId } = voucher;
        // A voucher stays in the list if its sale is missing or hidden from this visitor; only its
        // saleId becomes null.
        const sale = tables.sales.get(saleId);
        const status = valuableStatusOf(authorOf(visit), voucher);
        return {
          id,
          title,
          value,
          expiresOn,
          saleId: sale && seesSale(visit, sale) ? saleId : null,
          status,
          remainingValue: remainingValueOf(tables, voucher),
        };
      })
      .filter(({ status }) => fits(query, 'status', status));
    const { rows, meta } = pageOf(vouchers, query);
    return jsonApi(
      rows.map((voucher) => resource('customer-vouchers', voucher)),
      { meta },
    );
  },

  'GET /customers/:id/payment-methods': (visit) =>
    jsonApi(
      cardsToOffer(visit.tables, { clientId: clientWithHistory(visit).id }).map(
        ({ id, brand, last4, expMonth, expYear }) =>
          resource('customer-payment-methods', {
            id,
            instrument: 'card',
            displayBrand: brand,
            hint: last4,
            expMonth,
            expYear,
          }),
      ),
    ),
});
