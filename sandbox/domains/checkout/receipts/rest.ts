/*
 * Serves the papers of a sale over HTTP: the receipt as PDF or HTML and by email, and vouchers as
 * a printable file or by email. Each route first finds the sale through visibleSale, then builds a
 * Document and hands it to a writer or to the mailer. The voucher routes also refuse a voided sale
 * before they build anything.
 */
import { writeHtml, type Document } from '#sandbox/documents/Document.ts';
import { writePdf } from '#sandbox/documents/writePdf.ts';
import { addEvent } from '#sandbox/domains/checkout/sales/activity.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { visibleSale } from '#sandbox/engines/orders/orders.ts';
import { noContent, page, Refusal } from '#sandbox/http/answers.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { addressOfPdf, mailPaper, receiptOf, voucherPaperOf } from '#sandbox/engines/sales/receipt.ts';
import { bookingPath } from '#sandbox/engines/messages/salonsPage.ts';

const saleOf = (request: RestRequest) => visibleSale(request, request.params.id!);

/**
 * A missing or null field reads as an empty text, so optional names and messages can be left out
 * of the body.
 */
const sentText = ({ body }: RestRequest, field: string) =>
  readText(attributesOf<Record<string, unknown>>(body)[field] ?? '', field, 500);

function mail(request: RestRequest, sale: Sale, document: Document) {
  const to = sentText(request, 'email');
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(to)) throw refusedField('email');
  mailPaper(request, sale, document, to);
  return to;
}

/**
 * Both voucher routes go through here, so neither can print or mail vouchers of a voided sale.
 */
function vouchersOf(request: RestRequest, saleId: string) {
  const sale = visibleSale(request, saleId);
  if (sale.voidance) throw new Refusal(422, 'This sale was voided, so its vouchers are no longer valid.');
  return { sale, vouchers: request.tables.vouchersOfSale(saleId) };
}

export default restDomain(
  {
    'GET /documents/sales/:id/pdf_receipt.pdf': (request) => ({
      status: 200,
      headers: { 'Content-Type': 'application/pdf' },
      body: writePdf(receiptOf(request, saleOf(request))),
    }),

    'GET /documents/sales/:id/receipt': (request) => page(writeHtml(receiptOf(request, saleOf(request)))),

    'PATCH /api/sales/:id/send-email': (request) => {
      const sale = saleOf(request);
      // The argument is evaluated first, so the mail goes out before the event is added. If the
      // address is refused, the throw leaves no event behind.
      addEvent(request, sale, {
        kind: 'EMAIL_SENT',
        text: mail(request, sale, receiptOf(request, sale)),
      });
      return noContent();
    },

    'PATCH /api/sales/:id/print_vouchers_pdf': (request) => {
      const { sale, vouchers } = vouchersOf(request, request.params.id!);
      if (!vouchers.length) throw new Refusal(404, 'There are no vouchers in this sale.');
      const paper = voucherPaperOf(
        request,
        sale,
        vouchers,
        sentText(request, 'customName'),
        sentText(request, 'customMessage'),
      );
      // Answers with the address of the PDF, not the file itself.
      return jsonApi(
        resource('print-voucher', {
          id: sale.id,
          url: addressOfPdf(request, paper),
        }),
      );
    },

    'PATCH /api/voucher-codes/:id/send-email': (request) => {
      const voucher = request.own(request.tables.soldVouchers, request.params.id);
      // Called for the sale and for the check on voided ones; only the requested voucher is
      // mailed, not its siblings from the same sale.
      const { sale } = vouchersOf(request, voucher.saleId);
      // Trimming handles a missing half: “Ann” and an empty last name give “Ann”, and two empty
      // names give an empty text, not a space.
      const name = `${sentText(request, 'firstName')} ${sentText(request, 'lastName')}`.trim();
      mail(
        request,
        sale,
        voucherPaperOf(
          request,
          sale,
          [voucher],
          name,
          sentText(request, 'personalisedMessage'),
          request.addressOf(bookingPath(sale.businessId)),
        ),
      );
      return noContent();
    },
  },
  '',
);
