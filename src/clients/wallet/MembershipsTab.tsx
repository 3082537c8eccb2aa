/*
 * Shows everything a client holds as memberships, page by page, followed by their packages, and
 * mounts the route of the modal that changes a membership. The pages only tell which ids have been
 * loaded; the entries drawn come from the store, so they appear in the store's order and pick up
 * changes made there. A row's menu doesn't change anything itself: it navigates to the modal route
 * with the entry's id and a status, and the route decides from them which modal to open.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import {
  canBePaused,
  type CustomerPaidPlanEntry,
  getCustomerPaidPlanEntryList,
} from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { __ } from '#src/clients/texts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { ClientPackagesList } from './ClientPackagesList.tsx';
import { ResumePauseMembershipModal } from './ResumePauseMembershipModal.tsx';
import { useMembershipPages } from './walletPages.ts';
import { MembershipRow } from './walletRows.tsx';

/**
 * Returns false when no action applies, so that the row gets no menu instead of an empty one.
 */
function menuOf(entry: CustomerPaidPlanEntry) {
  // The status goes into the address and selects the modal: 'active' opens the pause one,
  // 'cancelled' the cancel one, and 'paused' falls through to the resume one.
  const opening = (label: string, status: string) => ({
    label,
    onAction: () => ResumePauseMembershipModal.navigateTo([entry.id, status]),
  });
  const actions = [
    ...(canBePaused(entry) ? [opening(__('Pause membership'), 'active')] : []),
    ...(entry.status === 'paused' ? [opening(__('Resume membership'), 'paused')] : []),
    ...(entry.renewal ? [opening(__('Cancel membership'), 'cancelled')] : []),
  ];
  return actions.length > 0 && <ActionsMenu label={entry.name} actions={actions} />;
}

export function MembershipsTab() {
  const { client } = useOpenedClient();
  const { paidPlanSales } = usePermissions();
  const pages = useMembershipPages(client.id);
  // This selector takes no client, so the list is narrowed below to the ids in the loaded pages.
  const known = useSelector(getCustomerPaidPlanEntryList);
  return (
    <>
      <TabSection title={__('Memberships')}>
        <PagedList pages={pages} empty={<Text color="neutralFaded">{__('No memberships')}</Text>}>
          {(rows) => (
            <Rows>
              {known
                .filter(({ id }) => rows.some((row) => row.id === id))
                .map((entry) => (
                  <MembershipRow key={entry.id} entry={entry} menu={paidPlanSales && menuOf(entry)} />
                ))}
            </Rows>
          )}
        </PagedList>
      </TabSection>
      <TabSection title={__('Packages')}>
        <ClientPackagesList customerId={client.id} />
      </TabSection>
      <ResumePauseMembershipModal.Route client={client} />
    </>
  );
}
