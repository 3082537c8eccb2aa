import { useState } from 'react';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { openOverMenu } from '#src/catalog/services/menuFlows.ts';
import {
  allMenuItems,
  useMenuCategories,
  useServiceMenuItemsStore,
} from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import { acknowledgementsIn } from '#src/shared-ui/highlights/acknowledgementsIn.ts';

const BANNER = 'service_add_ons_service_list_banner';
const closedBanners = acknowledgementsIn(STORAGE_KEYS.acknowledgedCatalogBanners);

/** Introduces add-ons until it is closed, with a link to those of the first service. */
export function AddOnsBanner() {
  const [isClosed, setClosed] = useState(() => closedBanners.isAcknowledged(BANNER));
  const first = allMenuItems(useMenuCategories()).find(
    ({ kind, archivedAt }) => kind === 'service' && !archivedAt,
  );
  const isWaiting = useServiceMenuItemsStore(({ isFetched, error }) => !isFetched && !error);
  if (isClosed || !(first || isWaiting)) return null;

  function close() {
    closedBanners.acknowledge(BANNER);
    setClosed(true);
  }
  return (
    // It already takes its space while the menu is loading, so that nothing moves later.
    <div style={{ visibility: first ? undefined : 'hidden' }}>
      <ActionBanner
        rounded
        disableSafeArea
        qaType="add-ons-banner"
        text={__('Offer add-ons, such as a conditioning treatment, to go with your services.')}
        buttonText={__('Set up add-ons')}
        onAction={() =>
          first && openOverMenu(SERVICE_MENU_PATHS.servicePage('edit', first.id), { section: 'add-ons' })
        }
        onClose={close}
      />
    </div>
  );
}
