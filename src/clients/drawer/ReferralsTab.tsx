/*
 * Shows who referred the opened client and, below, the clients they referred. The referrer comes
 * from the summary in the drawer's context, whereas the referred clients are read here page by
 * page over GraphQL. Both kinds use the same row, and pressing one opens that client.
 */
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { CustomerReferrals } from './clientDrawer.graphql.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { TabSection } from './drawerBlocks.tsx';
import { PagedList } from './PagedList.tsx';
import { ReferralClientRow } from './ReferralClientRow.tsx';
import { PAGE_SIZE, pageOfConnection, usePages } from './usePages.ts';

export function ReferralsTab() {
  const { client, summary } = useOpenedClient();
  const { day } = useBusinessFormats();
  const openClient = useOpenClient();
  // useOpenClient may give no function, in which case a press does nothing.
  const open = ({ id }: { id: string }) => openClient?.(id);
  // Stays undefined until the summary has data, and also if nobody referred the client; in both
  // cases the section is left out.
  const referrer = summary.data?.customer?.referredByCustomer;
  const pages = usePages(
    async (after) => {
      // These pages continue from the cursor in after, not from a numeric offset. If the answer
      // has no customer, pageOfConnection is given undefined.
      const { customer } = await readOrThrow(CustomerReferrals, {
        customerId: client.id,
        first: PAGE_SIZE,
        after,
      });
      return pageOfConnection(customer?.referredCustomers);
    },
    [client.id],
  );
  return (
    <>
      {referrer && (
        <TabSection title={__('Referred by')}>
          <ReferralClientRow compact item={{ id: referrer.id, name: referrer.fullName }} onSelect={open} />
        </TabSection>
      )}
      <TabSection title={__('Clients referred')}>
        <PagedList
          pages={pages}
          empty={<EmptyState about="people" isWhole header={__('No referrals yet')} />}
        >
          {(referred) =>
            referred.map((one) => (
              <ReferralClientRow
                key={one.id}
                compact
                item={{ ...one, dateReferred: day(one.createdAt) }}
                onSelect={open}
              />
            ))
          }
        </PagedList>
      </TabSection>
    </>
  );
}
