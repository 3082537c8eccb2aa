/*
 * Works out how far a business is with card payments. The hook chooses its source by payments
 * provider: flags in the store for Checkout, legal entities read from the API for Adyen, and the
 * stored pay status for the rest. For Adyen it first rules out a set-up that is switched off, and
 * then lets `getPaymentsSetupStatus` reduce the entities to one status.
 */
import { useSelector } from 'react-redux';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { QUORVEL_PAY_STATUS } from '#src/core/entities/Provider.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { VERIFICATION_STATUS } from '#src/settings/wire.ts';
import { useLegalEntities, type LegalEntity } from './legalEntities.ts';

export const PAYMENTS_SETUP_STATUSES = {
  /** Nothing has been begun. */
  ToSetUp: 'ToSetUp',
  /** A legal entity or a bank account isn't accepted. Cards are still taken. */
  ActionRequired: 'ActionRequired',
  IncompleteSetUp: 'IncompleteSetUp',
  Valid: 'Valid',
  /** Set up, and switched off. */
  Disabled: 'Disabled',
} as const;
export type PaymentsSetupStatus = keyof typeof PAYMENTS_SETUP_STATUSES;

interface PaymentsSetup {
  status: PaymentsSetupStatus;
  /** The legal entity whose set-up can be continued. */
  legalEntityId?: string;
}

type Verified = Pick<LegalEntity, 'verificationStatus'>;
type VerifiedEntity = Verified & { id: string; bankAccounts: readonly Verified[] };

const { NOT_STARTED, IN_PROGRESS, INVALID, REJECTED } = VERIFICATION_STATUS;
/**
 * Builds a test for a list of statuses. It fits entities and bank accounts alike, since both carry
 * a `verificationStatus`.
 */
const isAny =
  (...statuses: string[]) =>
  ({ verificationStatus }: Verified) =>
    statuses.includes(verificationStatus.status);

export function getPaymentsSetupStatus(legalEntities: readonly VerifiedEntity[]): PaymentsSetup {
  // `every` holds for an empty list too, so a business without any entity is also still to be set
  // up.
  if (legalEntities.every(isAny(NOT_STARTED))) return { status: 'ToSetUp' };
  // A refusal counts only for an entity with bank accounts: a rejected one without any is left out
  // here. For the others, one refused account is enough, even if the entity itself is valid.
  const paidOut = legalEntities.filter(({ bankAccounts }) => bankAccounts.length);
  if (paidOut.some((entity) => [entity, ...entity.bankAccounts].some(isAny(INVALID, REJECTED))))
    return { status: 'ActionRequired' };
  // Only a sole entity can be unfinished. With two in progress the result is 'Valid', as it is for
  // a status that no check above knows.
  const [first, second] = legalEntities;
  if (first && !second && isAny(IN_PROGRESS)(first))
    return { status: 'IncompleteSetUp', legalEntityId: first.id };
  return { status: 'Valid' };
}

/**
 * Any other pay status finds no entry, and the hook then returns an undefined status.
 */
const OLDER_PRODUCT: Record<string, PaymentsSetupStatus> = {
  [QUORVEL_PAY_STATUS.ENABLED]: 'Valid',
  [QUORVEL_PAY_STATUS.DISABLED]: 'Disabled',
};

/** The business's progress with card payments. Undefined while it is loading and after a failure. */
export function usePaymentsSetupStatus({ pause = false, pid }: { pause?: boolean; pid?: string } = {}) {
  const provider = useSelector(paymentsProviderSelectors.getPaymentsProvider);
  const payStatus = useSelector(providerSelectors.getQuorvelPayStatus) ?? '';
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  const isAdyen = provider === PAYMENTS_PROVIDER.ADYEN;
  // The entities matter only for Adyen, so the read is paused for other providers, whatever the
  // caller asks.
  const {
    data: legalEntities,
    isLoading: fetching,
    ...read
  } = useLegalEntities({ pid, pause: pause || !isAdyen });

  function currentSetup(): Partial<PaymentsSetup> {
    if (provider === PAYMENTS_PROVIDER.CHECKOUT) return { status: isSetUp ? 'Valid' : 'ToSetUp' };
    if (!isAdyen) return { status: OLDER_PRODUCT[payStatus] };
    // Has to come before the next line, which needs the list; even 'Disabled' waits for it.
    if (!legalEntities) return {};
    // A business that was never set up isn't enabled either, so `isSetUp` is needed to tell
    // 'Disabled' from 'ToSetUp'.
    return isSetUp && !isEnabled ? { status: 'Disabled' } : getPaymentsSetupStatus(legalEntities);
  }
  const { status, legalEntityId } = currentSetup();
  return { status, legalEntityId, legalEntities, fetching, ...read };
}
