import { createContext, use } from 'react';
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import type {
  CustomerLeftDrawerQuery,
  CustomerLeftDrawerWithPackagesQuery,
} from '#src/core/graphql/types.ts';

/** Packages are included only if the person may see the client's history. */
export type PanelData = CustomerLeftDrawerQuery &
  Partial<Pick<CustomerLeftDrawerWithPackagesQuery, 'packageInstances'>>;

export interface OpenClient {
  client: CustomerV2;
  /** Data that isn't part of the record, from the gateway. */
  summary: { data?: PanelData; hasFailed: boolean; retry: () => void };
  /** Takes the tab's path, such as "/notes". */
  openTab: (subpath: string) => void;
}

export const ClientDrawerContext = createContext<OpenClient | null>(null);

export const useOpenedClient = () => use(ClientDrawerContext)!;
