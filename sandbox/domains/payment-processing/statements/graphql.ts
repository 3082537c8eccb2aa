/*
 * Answers what a business is charged by the platform this month, product by product, and which
 * clients lie behind its new client fees. The first query sums the items of the month by their
 * text, so the names used here have to be the ones those items are written with. The second reads
 * the fees themselves, over two months. Both demand their permissions before they read any
 * figures.
 */
import { priceOfMails, priceOfTexts } from '#sandbox/engines/platform/costsOfCampaigns.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { NAMES_OF_FEES, newClientFeesIn } from '#sandbox/engines/platform/marketplaceFees.ts';
import {
  itemsOfThisMonth,
  NAME_OF_PLAN,
  planIsFreeUntil,
  priceOfPlan,
} from '#sandbox/engines/platform/platformBilling.ts';
import { NAMES_OF_BOUGHT } from '#sandbox/engines/platform/invoiceAmounts.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

export default {
  Query: {
    Partners_platformFees: (_, _args, { world, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      const items = itemsOfThisMonth(world, workspace);
      // An item counts when its text equals one of the names exactly. With two names, as for the
      // marketplace, the items of both go into one sum.
      const chargedFor = (...texts: string[]) =>
        sumOf(
          items.flatMap((item) => (texts.includes(item.text) ? item.amount : [])),
          placesOf(workspace.currencyCode),
        );
      // A marketplace fee that sums to zero is left out of the list, as Number('0.00') is 0. The
      // product itself stays, with its total.
      return [
        {
          product: 'PLAN',
          chargedThisMonth: chargedFor(NAME_OF_PLAN),
          prices: [{ unit: 'TEAM_MEMBER', amount: priceOfPlan(workspace) }],
        },
        {
          product: 'BLAST_MARKETING',
          chargedThisMonth: chargedFor(NAMES_OF_BOUGHT.campaign),
          prices: [
            { unit: 'TEXT_MESSAGE', amount: priceOfTexts(workspace, '', 1) },
            { unit: 'EMAIL', amount: priceOfMails(workspace, 1) },
          ],
        },
        { product: 'MESSAGE_BALANCE', chargedThisMonth: chargedFor(NAMES_OF_BOUGHT.messages), prices: [] },
        {
          product: 'MARKETPLACE',
          chargedThisMonth: chargedFor(NAMES_OF_FEES.booking, NAMES_OF_FEES.newClient),
          prices: [],
          marketplaceFees: [
            { type: 'BOOKING', amount: chargedFor(NAMES_OF_FEES.booking) },
            { type: 'NEW_CLIENT', amount: chargedFor(NAMES_OF_FEES.newClient) },
          ].filter(({ amount }) => Number(amount)),
        },
        { product: 'TERMINAL', chargedThisMonth: chargedFor(NAMES_OF_BOUGHT.terminal), prices: [] },
      ];
    },

    Partners_newClientFees: (_, _args, visit) => {
      const { world, tables, workspace, demand } = visit;
      demand('EDIT_BILLING_INFO');
      // A second permission, because the answer names clients and not just amounts.
      demand('CUSTOMERS');
      const nameOf = clientNames(visit);
      const thisMonth = todayIn(world, workspace.timeZone).toPlainYearMonth();
      // On any day of February 2026 this covers 2026-01 and 2026-02. The sale is taken out of each
      // fee, and only its id and the client's name go into the answer. Dates are compared as text,
      // newest first.
      return [thisMonth.subtract({ months: 1 }), thisMonth]
        .flatMap((month) => newClientFeesIn(tables, workspace, month.toString()))
        .map(({ sale, ...fee }) => ({
          ...fee,
          id: sale.id,
          clientName: nameOf(tables.clients.need(sale.clientId!)),
        }))
        .toSorted((a, b) => b.date.localeCompare(a.date));
    },
  },
  Partners_PlatformFee: {
    // Only the marketplace sets this list, so the other products answer with an empty one.
    marketplaceFees: ({ marketplaceFees = [] }) => marketplaceFees,
    freeUntil: ({ product }: { product: string }, _args, { world, workspace }) =>
      product === 'PLAN' ? planIsFreeUntil(world, workspace) : null,
  },
} satisfies Resolvers;
