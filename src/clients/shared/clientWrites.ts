// Changes to clients. Each notifies the other screens once it has been saved.
import type { CustomerAttributes } from '#src/clients/wire.ts';
import { formatters } from '#src/core/entities/requestFormatters.ts';
import { notifyClientDeleted, notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { customersApi } from './customersApi.ts';

type Ids = readonly string[];

export const blockCustomerRequestBody = (customerId: string, blockNote: string) =>
  formatters.customerBlockRequest({ customerId, blockNote });

export const bulkBlockCustomersPayload = (ids: Ids, blockNote: string) => ({
  data: { type: 'bulk-block-customers', attributes: { blockNote, ids } },
});

export const bulkUnblockCustomersPayload = (ids: Ids) => ({
  data: { type: 'bulk-unblock-customers', attributes: { ids } },
});

/**
 * Gives an id if the list holds exactly one. For two ids, or none, the notification goes out with
 * undefined in place of an id.
 */
export const onlyOne = (ids: Ids) => (ids.length === 1 ? ids[0] : undefined);

/**
 * The notification waits for the request. If that rejects, the error reaches the caller and other
 * screens aren't told of a change that wasn't saved. The other writes below keep the same order.
 */
export async function changeClient(id: string, attributes: Partial<CustomerAttributes>) {
  await customersApi.patchCustomerV2(id, { data: { type: 'customers', id, attributes } });
  notifyClientUpdated(id);
}

export async function blockClient(id: string, blockNote: string) {
  await customersApi.createBlockCustomerRequest(blockCustomerRequestBody(id, blockNote));
  notifyClientUpdated(id);
}

/**
 * Sends one request and one notification for the whole batch, however many ids it holds.
 */
export async function blockClients(ids: Ids, blockNote: string) {
  await customersApi.bulkBlockCustomers(bulkBlockCustomersPayload(ids, blockNote));
  notifyClientUpdated(onlyOne(ids));
}

export async function unblockClients(ids: Ids) {
  await customersApi.bulkUnblockCustomers(bulkUnblockCustomersPayload(ids));
  notifyClientUpdated(onlyOne(ids));
}

/** Refused without the confirmation if they have visits to come, or have paid in advance. */
export async function deleteClients(ids: Ids, isConfirmed: boolean) {
  // The confirmation isn't checked here but travels with the ids in the request. If the request
  // rejects, no deletion is announced.
  const attributes = { ids, isConfirmed };
  await customersApi.bulkDeleteCustomers({ data: { type: 'bulk-delete-customers', attributes } });
  notifyClientDeleted(onlyOne(ids));
}
