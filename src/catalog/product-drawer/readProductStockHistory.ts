/*
 * Reads one page of a product's stock adjustments and, on the side, starts loading the pictures of
 * the employees and customers in it. The answer is returned unchanged and doesn't wait for the
 * pictures.
 */
import { FEED_PAGE_SIZE } from '#src/catalog/inventory/PagedFeed.tsx';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { readCustomerAvatarsList } from '#src/core/entities/avatarLoaders.ts';
import { readEmployeeAvatarsList } from '#src/core/entities/employeesApi.ts';

// Without a picture, the initials stay.
const doWithout = () => {};

export async function readProductStockHistory(productId: string, page: number) {
  const answer = await inventoryApi.readInventoryQuantityAdjustmentList<
    ListDocument<{ customerId: string | null }>
  >(productId, { page, pageSize: FEED_PAGE_SIZE });
  const { data, included = [] } = answer.body;
  const employeeIds = included.filter(({ type }) => type === 'inventory-employees').map(({ id }) => id);
  // Returning an empty array makes flatMap drop entries without a customer.
  const customerIds = data.flatMap(({ attributes }) => attributes?.customerId || []);
  // Not awaited, and a rejection is swallowed, so failed pictures can't fail the history.
  if (employeeIds.length) readEmployeeAvatarsList({ employeeIds }).catch(doWithout);
  if (customerIds.length) readCustomerAvatarsList({ customerIds }).catch(doWithout);
  return answer;
}
