/*
 * Lets staff add, edit and delete text notes on a sale, which are kept as sale events beside other
 * kinds. Adding goes through addEvent, while editing and deleting share changeNote for access
 * checks and for telling listeners that the sale has changed.
 */
import { addEvent } from '#sandbox/domains/checkout/sales/activity.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { demandSales, visibleSale } from '#sandbox/engines/orders/orders.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { SALE_NOTE_LIMIT } from '#src/checkout/wire.ts';

/**
 * Serves both adding and editing, so a note cannot be emptied by an edit; it has to be deleted.
 */
function textOf({ body }: RestRequest) {
  const text = readText(attributesOf<{ text: unknown }>(body).text, 'text', SALE_NOTE_LIMIT);
  if (!text) throw refusedField('text', 'blank');
  return text;
}

/** People who may edit sales may change every note, everybody else only their own. */
function changeNote(request: RestRequest, change: (id: string) => unknown) {
  const { tables, world, params, employee, own, demand } = request;
  demandSales(request);
  const { id, kind, saleId, businessId, employeeId } = own(tables.saleEvents, params.id);
  // Other events, such as a sent email, share this table and must not be changed here, so their
  // ids count as unknown.
  if (kind !== 'NOTE') throw new Refusal(404, `Note ${id} doesn’t exist.`);
  visibleSale(request, saleId);
  if (employeeId !== employee.id) demand('CAN_EDIT_SALE');
  // Runs only after every check, which also means that an edit's text is read last.
  change(id);
  world.publish({ table: 'sales', businessId, ids: [saleId] });
  return noContent();
}

export default restDomain(
  {
    'POST /sale-activity-notes': (request) => {
      const sale = visibleSale(request, String(attributesOf<{ saleId: string }>(request.body).saleId));
      const { id, text } = addEvent(request, sale, { kind: 'NOTE', text: textOf(request) });
      return jsonApi(resource('sale-activity-notes', { id, text }), {}, 201);
    },
    'PATCH /sale-activity-notes/:id': (request) =>
      changeNote(request, (id) => request.tables.saleEvents.change(id, { text: textOf(request) })),
    'DELETE /sale-activity-notes/:id': (request) =>
      changeNote(request, (id) => request.tables.saleEvents.remove(id)),
  },
  '/services/sale-activity',
);
