/*
 * Lists a client's packages page by page, each with a badge for its state. `usePages` calls the
 * loader with a cursor, `pageOfConnection` turns the answer into a page, and `PagedList` hands the
 * loaded packages to the rows.
 */
import { PackageStateBadge } from '#src/catalog/shared/PackageStateBadge.tsx';
import { Rows } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { ITEM_STATUS_BADGES, StatusTag } from '#src/clients/drawer/statusBadges.tsx';
import { PAGE_SIZE, pageOfConnection, usePages } from '#src/clients/drawer/usePages.ts';
import { __ } from '#src/clients/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ClientPackages } from './clientPackages.graphql.ts';
import { PackageRow } from './walletRows.tsx';

function statusOf(state: string) {
  // The badges are keyed in lower case, so the state is converted for the lookup. A state without
  // an entry falls back to the catalogue's own badge, which gets it unchanged.
  const badge = ITEM_STATUS_BADGES[state.toLowerCase()];
  return badge ? <StatusTag badge={badge} /> : <PackageStateBadge state={state} size="m" />;
}

/** Without a client it asks nothing. */
export function ClientPackagesList({ customerId }: { customerId?: string }) {
  // The loader reads `customerId`, so it has to be in the dependency list below.
  const pages = usePages(
    async (after) => {
      const data = customerId
        ? await readOrThrow(ClientPackages, { customerId, first: PAGE_SIZE, after })
        : undefined;
      return pageOfConnection(data?.packageInstances);
    },
    [customerId],
  );
  return (
    <PagedList pages={pages} empty={<Text color="neutralFaded">{__('No packages')}</Text>}>
      {(instances) => (
        <Rows>
          {instances.map((instance) => (
            <PackageRow
              key={instance.id}
              instance={instance}
              state={instance.state}
              status={statusOf(instance.state)}
            />
          ))}
        </Rows>
      )}
    </PagedList>
  );
}
