import { useSelector } from 'react-redux';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import {
  billingInformationSelectors,
  getBillingAddressSummary,
  readProviderBillingInformation,
} from './billingInformation.ts';
import { useLegalEntitiesBillingEnabled } from './billingMigration.ts';
import {
  billedFieldsOf,
  getBilledEntityName,
  getLegalEntityAddressLine,
  type LegalEntity,
  useLegalEntities,
} from './legalEntities.ts';

/** The name on an invoice, and the address on one line. */
export const describeBilledEntity = (entity: LegalEntity) => ({
  title: getBilledEntityName(entity),
  description: getLegalEntityAddressLine(billedFieldsOf(entity)) ?? '',
});

/** Whom the platform bills, for both kinds of billing. Nothing is read until the kind is known. */
export function useBillingProfile({ pause = false } = {}) {
  const migration = useLegalEntitiesBillingEnabled();
  const isPaused = pause || migration.loading || Boolean(migration.error);
  const isByEntity = migration.enabled;
  const entities = useLegalEntities({ pause: isPaused || !isByEntity });
  const record = useNewestRead(isPaused || isByEntity ? undefined : {}, () =>
    readProviderBillingInformation(),
  );
  const billingInformation = useSelector(billingInformationSelectors.getProviderBillingInformation);
  const read = isByEntity ? entities : record;

  const legalEntities = isByEntity ? (entities.data ?? []) : [];
  const [billedEntity] = legalEntities;
  function describe() {
    if (isByEntity) return billedEntity && describeBilledEntity(billedEntity);
    return billingInformation && getBillingAddressSummary(billingInformation);
  }
  return {
    isByEntity,
    legalEntities,
    billingInformation: isByEntity ? undefined : billingInformation,
    /** As the next invoice will show it; undefined until the business has entered it. */
    summary: read.data && describe(),
    isKnown: read.data !== undefined,
    error: migration.error ?? (read.data ? undefined : read.error),
    reload: read.reload,
    retry: () => (migration.error ? migration.refetch() : read.retry()),
  };
}

export type BillingProfile = ReturnType<typeof useBillingProfile>;
