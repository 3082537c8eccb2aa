/*
 * Answers the requests about what is printed on receipts and how they are numbered. The texts and
 * switches belong to the business as a whole, while prefix, next number and note belong to a
 * single location. Handlers that write demand the right, check the values and store them, then
 * answer with the resource built from the stored state.
 */
import { changed } from '#sandbox/http/changed.ts';
import { locationResource } from '#sandbox/engines/onWire/locationResource.ts';
import { changeSellingAt, sellingAt } from '#sandbox/engines/locations/sellingAt.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { isNumberTaken } from '#sandbox/engines/orders/pay.ts';
import { attributesOf, jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { LocationSelling } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { HIGHEST_RECEIPT_NUMBER, INVOICE_NOTE_LIMIT, RECEIPT_PREFIX_LIMIT } from '#src/settings/wire.ts';
import { detailsOf, ownReceiptTitle, USUAL_TITLE } from '#sandbox/engines/sales/receiptDetails.ts';

/** The usual title is kept in English, and everybody reads it in their language. */
function detailsResource({ tables, words }: Visit, id: string) {
  const title = ownReceiptTitle(tables, id) ?? words.say(USUAL_TITLE);
  return resource('provider-invoice-settings', { id, ...detailsOf(tables, id), title });
}

/** A sequence has the id of its location. */
function sequenceResource(tables: Tables, location: Location) {
  const { id, receiptPrefix: prefix, nextReceiptNumber: nextValue } = sellingAt(tables, location);
  return resource('invoice-sequences', { id, prefix, nextValue }, { location: link('locations', id) });
}

export default restDomain({
  'GET /provider-invoice-settings': (visit) => jsonApi(detailsResource(visit, visit.workspace.id)),

  'PATCH /provider-invoice-settings-update-requests': (request) => {
    const { tables, workspace, words, body, demand } = request;
    demand('POINT_OF_SALE_SETTINGS');
    const sent = attributesOf<Record<string, unknown>>(body);
    // A client that sends the form back unchanged sends the translated title. It is turned back
    // into the constant, or the title would stay in one person's language for everybody.
    if (sent.title === words.say(USUAL_TITLE)) sent.title = USUAL_TITLE;
    // Goes through the known fields and not through those sent, so unknown ones are never stored.
    // A field that is missing or null keeps its old value.
    const entries = Object.entries(detailsOf(tables, workspace.id)).map(([field, old]) => {
      const value = sent[field] ?? old;
      // The old value decides the type: text is read with a limit of 255, and anything else is a
      // switch that only a real `true` turns on.
      return [field, typeof old === 'string' ? readText(value, field, 255) : value === true];
    });
    tables.sellingSettings.change(workspace.id, { receiptDetails: Object.fromEntries(entries) });
    changed(request, 'sellingSettings', workspace.id);
    return jsonApi(detailsResource(request, workspace.id));
  },

  'GET /invoice-sequences': ({ tables, workspace, demand }) => {
    demand('POINT_OF_SALE_SETTINGS');
    // Closed locations issue no more receipts, so their sequences aren't listed.
    const open = tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
    return jsonApi(open.map((location) => sequenceResource(tables, location)));
  },

  /** What is left out stays. */
  'PATCH /invoice-sequences/:id': (request) => {
    request.demand('POINT_OF_SALE_SETTINGS');
    const { prefix, nextValue } = attributesOf<{ prefix: unknown; nextValue: number }>(request.body);
    const changes: Partial<LocationSelling> = {};
    if (prefix !== undefined) changes.receiptPrefix = readText(prefix, 'prefix', RECEIPT_PREFIX_LIMIT);
    if (nextValue !== undefined) {
      // Fractions, text and numbers below 1 or above the highest are refused before the number is
      // compared with receipts that exist.
      if (!Number.isInteger(nextValue) || nextValue < 1 || nextValue > HIGHEST_RECEIPT_NUMBER)
        throw refusedField('nextValue');
      changes.nextReceiptNumber = nextValue;
      const location = visibleLocation(request, request.params.id);
      // The number is checked together with the prefix that will apply: a new one if it is sent
      // along, otherwise the stored one. Prefix "A" and number 12 are looked up as "A12".
      const { receiptPrefix } = { ...sellingAt(request.tables, location), ...changes };
      if (isNumberTaken(request.tables, location.id, `${receiptPrefix}${nextValue}`))
        throw refusedField('nextValue', 'taken');
    }
    return jsonApi(sequenceResource(request.tables, changeSellingAt(request, request.params.id, changes)));
  },

  'PATCH /locations/:id/invoice-note': (request) => {
    request.demand('POINT_OF_SALE_SETTINGS');
    const invoiceNote = readText(
      attributesOf<LocationSelling>(request.body).invoiceNote,
      'invoiceNote',
      INVOICE_NOTE_LIMIT,
    );
    // An empty note is refused, so this request can replace a note but not clear it.
    if (!invoiceNote) throw refusedField('invoiceNote', 'blank');
    return jsonApi(
      locationResource(request.tables, changeSellingAt(request, request.params.id, { invoiceNote })),
    );
  },
});
