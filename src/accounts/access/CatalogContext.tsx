import { createContext, type ReactNode, use, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGiftCardsEnabled } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { HasProviderEverHadVouchers } from './catalogFacts.graphql.ts';

/** Facts about the business that decide which pages it has. */
export interface CatalogFacts {
  giftCardsEnabled: boolean;
  partnerHadVouchers: boolean;
  quorvelSetting: number | undefined;
}

const CatalogContext = createContext<CatalogFacts | null>(null);

export const useCatalogContext = () => use(CatalogContext);

/** Loads them before the first page, so that all pages appear in the navigation at once. */
export const preloadCatalogFacts = () =>
  void mainGraphqlClient.query(HasProviderEverHadVouchers, {}, { requestPolicy: 'network-only' }).toPromise();

/** For decisions outside React. True until the answer has arrived, so that nobody leaves a page too early. */
export const hasHadVouchers = () =>
  mainGraphqlClient.readQuery(HasProviderEverHadVouchers, {}, { requestPolicy: 'cache-only' })?.data
    ?.Partners_hasProviderEverHadVouchers !== false;

export function CatalogContextProvider({ children }: { children: ReactNode }) {
  const giftCardsEnabled = useGiftCardsEnabled();
  const quorvelSetting = useSelector(providerSelectors.getQuorvelSetting);
  const [{ data }] = useGatewayQuery({
    query: HasProviderEverHadVouchers,
    variables: {},
    requestPolicy: 'cache-first',
  });
  const partnerHadVouchers = data?.Partners_hasProviderEverHadVouchers ?? false;
  const facts = useMemo(
    () => ({ giftCardsEnabled, partnerHadVouchers, quorvelSetting }),
    [giftCardsEnabled, partnerHadVouchers, quorvelSetting],
  );
  return <CatalogContext value={facts}>{children}</CatalogContext>;
}
