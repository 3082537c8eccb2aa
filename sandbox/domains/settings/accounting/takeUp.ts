import type { Visit } from '#sandbox/http/Visit.ts';
import { followSales } from './keepBooks.ts';

/** Sales that change from now on are still corrected in the books. */
export default function takeUp({ world, tables }: Visit) {
  if (tables.accountingIntegrations.size) followSales(world);
}
