import type { Document } from '#sandbox/documents/Document.ts';
import { writePdf } from '#sandbox/documents/writePdf.ts';
import { ownAgreements } from '#sandbox/engines/merchants.ts';
import { describeMoney, placesOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MonthlyStatement } from '#sandbox/model/monthlyStatements.ts';

function merchantOf(visit: Visit) {
  const { alias, merchantProviderId } = ownAgreements(visit)[0]!;
  return { alias, statements: visit.tables.monthlyStatementsOf(merchantProviderId) };
}

const totalOf = ({ paymentFees, newClientFees, currencyCode }: MonthlyStatement) =>
  sumOf([paymentFees, newClientFees], placesOf(currencyCode));

function paperOf(statement: MonthlyStatement, merchant: string): Document {
  const { id, year, month, currencyCode } = statement;
  const title = `${statement.billingDocumentType === 'invoice' ? 'Invoice' : 'Credit note'} Q-${id}`;
  const period = new Temporal.PlainDate(year, month, 1).toLocaleString('en', {
    month: 'long',
    year: 'numeric',
  });
  const money = (amount: string) => describeMoney(amount, currencyCode);
  return {
    title,
    blocks: [
      { text: title, style: 'title' },
      { text: `From Quorvel to ${merchant}`, end: period },
      'rule',
      { text: 'Payment fees', end: money(statement.paymentFees) },
      { text: 'New client fees', end: money(statement.newClientFees) },
      'rule',
      { text: 'Total', end: money(totalOf(statement)), style: 'strong' },
    ],
  };
}

export default restDomain({
  'GET /monthly-statements': (request) =>
    jsonApi(
      merchantOf(request).statements.map((statement) =>
        resource('monthly-statements', { ...statement, total: totalOf(statement) }),
      ),
    ),

  'GET /billings/quorvel-invoice': (request) => {
    const { query } = request;
    const { alias, statements } = merchantOf(request);
    const statement = statements.find(
      ({ year, month, billingDocumentType }) =>
        year === Number(query.get('year')) &&
        month === Number(query.get('month')) &&
        billingDocumentType === query.get('billing-document-type'),
    );
    if (!statement?.invoiceExists) throw new Refusal(404, 'There is no such document.');
    return {
      status: 200,
      headers: { 'Content-Type': 'application/pdf' },
      body: writePdf(paperOf(statement, alias)),
    };
  },
});
