/*
 * Selectors for tax rates in the store. Both lists leave out records without an id or a name and
 * sort the rest by name; the single-rate list then narrows that result by type.
 */
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { byName } from '#src/settings/reordering/byName.ts';
import { TAX_TYPE } from '#src/settings/wire.ts';
import { TaxRate } from './TaxRate.ts';

const namedTaxes = (session: Session) =>
  session
    .all(TaxRate)
    .filter(({ id, name }) => id && name)
    .toSorted(byName);

export const taxRateSelectors = wrapSelectors({
  getTaxRatesList: namedTaxes,
  getSingleTaxRatesList: (session) =>
    namedTaxes(session).filter(({ taxType }) => taxType === TAX_TYPE.SINGLE),
  getTaxRate: (session, id: string | null | undefined) => session.get(TaxRate, id),
});
