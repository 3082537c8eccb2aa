import type { OperationContext } from '@urql/core';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { settings_legalEntityFieldConfigurationsQuery } from '#src/core/graphql/types.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { settings_legalEntityFieldConfigurations } from './legalEntityFieldConfigurations.graphql.ts';

export type LegalEntityFieldConfiguration =
  settings_legalEntityFieldConfigurationsQuery['fieldConfigurations'][number];

interface Asked {
  countryCode: string;
  /** Nothing is asked before there is one. */
  legalEntityType: LegalEntityType | undefined;
  /** The country where the person lives, if it is another one. */
  residentialCountryCode?: string;
  pause?: boolean;
  context?: Partial<OperationContext>;
}

/** What a kind of business is asked in its country: read once, then kept. */
export function useLegalEntityFieldConfigurations({
  countryCode,
  legalEntityType = 'ORGANIZATION',
  residentialCountryCode,
  pause = false,
  context,
}: Asked) {
  const [{ data, fetching, error }, askAgain] = useGatewayQuery({
    query: settings_legalEntityFieldConfigurations,
    variables: { countryCode, legalEntityType, residentialCountryCode },
    requestPolicy: 'cache-first',
    pause,
    context,
  });
  return {
    // The client keeps the earlier question's data until the new answer comes.
    fieldConfigurations: fetching ? undefined : data?.fieldConfigurations,
    fetching,
    error,
    retry: () => askAgain({ requestPolicy: 'network-only' }),
  };
}
