/*
 * Lists monthly statements and hands them out as PDF or XML. For the list and the PDF, merchantOf
 * decides whose they are: those of the visitor's own merchant account, or else the invoices of the
 * business. The XML exists for the business's invoice alone. Whenever one invoice of the business
 * is asked for, missing ones are issued before the search.
 */
import type { Document } from '#sandbox/documents/Document.ts';
import { writePdf } from '#sandbox/documents/writePdf.ts';
import { agreementsAimedAt } from '#sandbox/engines/wallets/merchants.ts';
import { statementsOfMerchant } from '#sandbox/engines/platform/merchantStatements.ts';
import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MonthlyStatement } from '#sandbox/model/monthlyStatements.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { invoicedMonths, issuerLines, paperOfInvoice, xmlOfInvoice } from './businessInvoices.ts';

/** Somebody's own merchant account; nothing when the business is meant. */
function merchantOf(visit: Visit) {
  // Only the first agreement counts. Callers take undefined to mean the business, and get it only
  // after the billing permission has been demanded.
  const [agreement] = agreementsAimedAt(visit);
  if (agreement)
    return {
      alias: agreement.alias,
      statements: statementsOfMerchant(
        visit.world,
        visit.tables.businesses.need(agreement.businessId),
        agreement.merchantProviderId,
      ),
    };
  visit.demand('EDIT_BILLING_INFO');
  return undefined;
}

const asPdf = (paper: Document) => ({
  status: 200,
  headers: { 'Content-Type': 'application/pdf' },
  body: writePdf(paper),
});

/**
 * Used for the list and for the paper, so both show the same total.
 */
const totalOf = ({ paymentFees, newClientFees, currencyCode }: MonthlyStatement) =>
  sumOf([paymentFees, newClientFees], placesOf(currencyCode));

function paperOf(
  statement: MonthlyStatement,
  merchant: string,
  { words, workspace: { countryCode } }: Visit,
): Document {
  const { id, year, month, currencyCode } = statement;
  const { say } = words;
  // Any type other than 'invoice' is titled as a credit note. A statement with the id 12 becomes
  // “Invoice Q-12”.
  const title = say(statement.billingDocumentType === 'invoice' ? 'Invoice $1' : 'Credit note $1', `Q-${id}`);
  const money = (amount: string) => words.money(amount, { currencyCode, countryCode });
  return {
    title,
    language: words.language,
    blocks: [
      { text: title, style: 'title' },
      ...issuerLines(words),
      'gap',
      { text: merchant, end: words.month(year, month), style: 'strong' },
      'rule',
      { text: say('Payment fees'), end: money(statement.paymentFees) },
      { text: say('New client fees'), end: money(statement.newClientFees) },
      'rule',
      { text: say('Total'), end: money(totalOf(statement)), style: 'strong' },
    ],
  };
}

const noDocument = () => new Refusal(404, 'This document doesn’t exist.');

type Month = Pick<MonthlyStatement, 'year' | 'month' | 'billingDocumentType'>;

/**
 * Takes the visit first and returns the test for find, which works for statements and invoices
 * alike. Year and month are compared as numbers, so '03' and '3' both find March. A missing
 * document type is null and matches nothing.
 */
const isAskedFor =
  ({ query }: Visit) =>
  ({ year, month, billingDocumentType }: Month) =>
    year === Number(query.get('year')) &&
    month === Number(query.get('month')) &&
    billingDocumentType === query.get('billing-document-type');

function invoiceAskedFor(visit: Visit) {
  const { world, tables, workspace } = visit;
  // The invoice may be opened before the scheduled run has issued it, so this has to come before
  // the search.
  issueInvoices(world, workspace);
  const invoice = tables.platformInvoicesOf(workspace.id).find(isAskedFor(visit));
  // An invoice without items is answered like one that isn't there.
  if (!invoice?.items.length) throw noDocument();
  return invoice;
}

export default restDomain({
  'GET /monthly-statements': (request) => {
    const merchant = merchantOf(request);
    // A merchant's statements get their total here, while the invoiced months are passed on as
    // they come.
    const months = merchant
      ? merchant.statements.map((statement) => ({ ...statement, total: totalOf(statement) }))
      : invoicedMonths(request);
    return jsonApi(months.map((month) => resource('monthly-statements', month)));
  },

  'GET /billings/quorvel-invoice': (request) => {
    const merchant = merchantOf(request);
    if (!merchant) return asPdf(paperOfInvoice(invoiceAskedFor(request), request.words));
    const statement = merchant.statements.find(isAskedFor(request));
    // A statement can be in the list and still have no document.
    if (!statement?.invoiceExists) throw noDocument();
    return asPdf(paperOf(statement, merchant.alias, request));
  },

  'GET /billings/quorvel-invoice-xml': (request) => {
    // Demanded here because this route doesn't go through merchantOf, which does it for the
    // others.
    request.demand('EDIT_BILLING_INFO');
    return {
      status: 200,
      headers: { 'Content-Type': 'application/xml' },
      body: xmlOfInvoice(invoiceAskedFor(request)),
    };
  },
});
