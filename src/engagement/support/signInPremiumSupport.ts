/*
 * Importing this module registers premium support as an add-on in the settings. The page behind
 * its tab is loaded only when needed.
 */
import { settings } from '#src/core/startup/settings.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { __ } from '#src/engagement/texts.ts';
import { registerAddOn } from '#src/settings/shared/addOns.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

registerAddOn({
  id: 'PREMIUM_SUPPORT',
  group: 'salon',
  order: 90,
  // Texts are functions so that they are translated when read, not at import.
  name: () => __('Premium support'),
  description: () => __('Talk to a specialist by chat, phone or email.'),
  icon: LifebuoyIcon,
  permissions: ['business_settings'],
  visible: () => Boolean(settings.PREMIUM_SUPPORT_API_URL),
  // No request is made: the status is the constant "enabled".
  loadStatusReader: async () => async () => 'enabled',
  tabs: [
    {
      key: 'details',
      name: () => __('Details'),
      view: lazyPage(() => import('./PremiumSupportAddOn.tsx')),
    },
  ],
});
