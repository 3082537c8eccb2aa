import { createContext, use } from 'react';
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import type {
  CustomerLeftDrawerQuery,
  CustomerLeftDrawerWithPackagesQuery,
} from '#src/core/graphql/types.ts';

/** The packages come only for who may know the client's history. */
export type PanelData = CustomerLeftDrawerQuery &
  Partial<Pick<CustomerLeftDrawerWithPackagesQuery, 'packageInstances'>>;

export interface OpenClient {
  client: CustomerV2;
  /** What the gateway adds to the record. */
  summary: { data?: PanelData; hasFailed: boolean; retry: () => void };
  /** By its word in the address: "/notes". */
  openTab: (subpath: string) => void;
}

export const ClientDrawerContext = createContext<OpenClient | null>(null);

export const useOpenedClient = () => use(ClientDrawerContext)!;
