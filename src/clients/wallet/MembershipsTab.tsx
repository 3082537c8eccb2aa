import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { Rows, TabSection } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import {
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

function menuOf({ id, name, status }: CustomerPaidPlanEntry) {
  if (status !== 'active' && status !== 'paused') return undefined;
  const label = status === 'active' ? __('Pause membership') : __('Resume membership');
  return (
    <ActionsMenu
      label={name}
      actions={[{ label, onAction: () => ResumePauseMembershipModal.navigateTo([id, status]) }]}
    />
  );
}

export function MembershipsTab() {
  const { client } = useOpenedClient();
  const { paidPlanSales } = usePermissions();
  const pages = useMembershipPages(client.id);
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
