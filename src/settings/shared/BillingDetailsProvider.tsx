import { createContext, type ReactNode, use } from 'react';
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { billingInformationSelectors, readProviderBillingInformation } from './billingInformation.ts';
import type { ProviderBillingInformation } from './ProviderBillingInformation.ts';

const BillingDetailsContext = createContext<ProviderBillingInformation | undefined>(undefined);

/** The saved billing details, for the form inside a `BillingDetailsProvider`. Undefined if none have been saved. */
export const useSavedBillingDetails = () => use(BillingDetailsContext);

/** Loads the details of whom the platform bills. */
export const useBillingDataLoader = () => useLoadOnMount(() => readProviderBillingInformation());

/** Needed around every form for billing details: it waits for the saved details, because the form starts with them. */
export function BillingDetailsProvider({ children }: { children: ReactNode }) {
  const { loading, error, retry } = useBillingDataLoader();
  const saved = useSelector(billingInformationSelectors.getProviderBillingInformation);
  if (error)
    return (
      <LoadFailure
        error={error}
        headers={{ failed: __('We couldn’t load your billing details') }}
        onRetry={retry}
      />
    );
  if (loading)
    return (
      <Flex direction="vertical" gap="300">
        <Skeleton height={72} />
        <Skeleton height={72} />
        <Skeleton height={72} />
      </Flex>
    );
  return <BillingDetailsContext value={saved}>{children}</BillingDetailsContext>;
}
