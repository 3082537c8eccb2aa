import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';

/** Six months, this one among them, on the business's calendar. */
export function getPaymentsChartRange() {
  const today = providerSelectors.providerMoment(store.getState())().toPlainDate();
  return { dateFrom: today.subtract({ months: 5 }).toString(), dateTo: today.toString() };
}
