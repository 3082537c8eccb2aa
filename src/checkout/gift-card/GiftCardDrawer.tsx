/*
 * Opens a gift card in a drawer with a details and an activity tab. `GiftCardDrawer` loads the
 * card and finds the tab from the path, and `OpenGiftCard` draws it once there is data. What can
 * be done with the card follows from the user's permission and the card's status. Tabs and modals
 * are both reached by navigation: a click changes the path, and the matching tab or modal route
 * responds to it.
 */
import { use } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { GiftCard } from '#src/catalog/shared/soldModels.ts';
import { StatusTag, valuableStatusLooks } from '#src/catalog/shared/soldStatuses.tsx';
import { GIFT_CARD_PATHS } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { RowActionsMenu } from '#src/shared-ui/actions-menu/RowActionsMenu.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { GiftCardActivityFeed } from './GiftCardActivityFeed.tsx';
import { GiftCardDetails } from './GiftCardDetails.tsx';
import { ChangeExpiryModal, EditGiftCardModal, SendGiftCardModal } from './giftCardModals.tsx';
import { useGiftCard } from './giftCards.ts';

/**
 * These paths are also the keys of the tabs, so a selected key can go straight into `drawerUrl`.
 */
const { DRAWER_DETAILS, DRAWER_ACTIVITY } = GIFT_CARD_PATHS;

export default function GiftCardDrawer({ giftCardId }: { giftCardId: string }) {
  const { data, error, retry } = useGiftCard(giftCardId);
  // The tabs are part of the path, as modals are, so that the card's modals can open over either tab.
  const isActivity = Boolean(useModalMatch('/activity'));
  useModalMatch('/details');
  // A loaded card stays open even if there is also an error, because data is checked first. Any
  // path that doesn't match the activity tab shows the details.
  if (data) return <OpenGiftCard card={data} tab={isActivity ? DRAWER_ACTIVITY : DRAWER_DETAILS} />;
  return (
    <DrawerWaiting error={error} onRetry={retry} headers={{ gone: __('This gift card couldn’t be found') }} />
  );
}

function OpenGiftCard({ card, tab }: { card: GiftCard; tab: string }) {
  const { closeDrawer } = use(DrawerContext);
  const { manageVouchers } = usePermissions();
  // Refunded and voided cards stay closed to changes, whatever the user may do.
  const canChange = manageVouchers && card.status !== 'refunded' && card.status !== 'voided';
  // Sending asks for more than changing: the card must also be active. One that is neither active,
  // refunded nor voided can therefore be edited but not sent.
  const canSend = canChange && card.status === 'active';
  // The actions only navigate. The modals themselves are drawn by the `Route` elements at the end
  // of the drawer.
  const actions = [
    { key: 'edit', label: __('Edit gift card'), onAction: () => EditGiftCardModal.navigateTo() },
    { key: 'expiry', label: __('Change expiry date'), onAction: () => ChangeExpiryModal.navigateTo() },
  ];

  // Each modal route has the same condition as the control that leads to it, so entering a modal's
  // path directly doesn't get round the permission or the status here. The tab rail draws no
  // panels, as the body picks the content itself. That way the activity feed is mounted, and its
  // data requested, only while its tab is selected. Selecting the current tab again is ignored,
  // which avoids a redirect to the same place.
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Gift card')} />}
          suffix={
            <>
              <StatusTag looks={valuableStatusLooks()} status={card.status} size="l" />
              {canChange && <RowActionsMenu actions={actions} />}
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          <TabRail
            aria-label={__('Gift card')}
            renderPanel="none"
            css={{ marginBlockStart: '[-16px]' }}
            selectedKey={tab}
            onSelectionChange={(key) =>
              key !== tab && redirectTo(drawerUrl(String(key), { giftCardId: card.id }))
            }
          >
            <TabRail.Tab key={DRAWER_DETAILS} title={__('Details')} />
            <TabRail.Tab key={DRAWER_ACTIVITY} title={__('Activity')} />
          </TabRail>
          {tab === DRAWER_DETAILS ? (
            <GiftCardDetails card={card} />
          ) : (
            <GiftCardActivityFeed giftCardId={card.id} />
          )}
        </Drawer.Body>
        {canSend && (
          <Drawer.Footer>
            <Button size="l" onAction={() => SendGiftCardModal.navigateTo()}>
              {__('Send gift card')}
            </Button>
          </Drawer.Footer>
        )}
      </Drawer.View.Primary>
      {canChange && <EditGiftCardModal.Route card={card} />}
      {canChange && <ChangeExpiryModal.Route card={card} />}
      {canSend && <SendGiftCardModal.Route card={card} />}
    </Drawer>
  );
}
