/*
 * Registers the receptionist among the clients' add-ons as a side effect of being imported; it
 * exports nothing. Only texts, flag check and icon load at once, while the tabs, the introduction
 * and the status reader are fetched through dynamic imports.
 */
import { RECEPTIONIST_FLAGS } from '#src/communication/receptionist/flags.ts';
import { __ } from '#src/communication/texts.ts';
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { HeadsetIcon } from '#src/design-icons/HeadsetIcon.tsx';
import { registerAddOn } from '#src/settings/shared/addOns.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

registerAddOn({
  id: 'AI_RECEPTIONIST',
  group: 'clients',
  order: 10,
  // Texts are functions, so importing this module translates nothing yet.
  name: () => __('DI Vezavoriz'),
  description: () => __('Answers calls, replies to messages and books appointments when your team can’t.'),
  icon: HeadsetIcon,
  permissions: ['business_settings'],
  // Asks for the flag at each call instead of fixing its value at import.
  visible: () => isFlagOn(RECEPTIONIST_FLAGS.RECEPTIONIST),
  loadStatusReader: async () => (await import('./addOnStatus.ts')).readReceptionistAddOnStatus,
  tabs: [
    {
      key: 'details',
      name: () => __('Details'),
      view: lazyPage(() => import('./ReceptionistDetailsTab.tsx')),
    },
    {
      key: 'activity',
      name: () => __('Activity'),
      view: lazyPage(() => import('./ReceptionistActivityTab.tsx')),
    },
  ],
  inactiveView: lazyPage(() => import('./ReceptionistIntroduction.tsx')),
});
