/*
 * Loading this module registers a salon add-on whose status always reads 'enabled' and whose one
 * tab imports its view lazily.
 */
import { ArmchairIcon } from '#src/design-icons/ArmchairIcon.tsx';
import { __ } from '#src/catalog/texts.ts';
import { registerAddOn } from '#src/settings/shared/addOns.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

registerAddOn({
  id: 'RESOURCES',
  group: 'salon',
  order: 10,
  // A function, so the text is looked up when called, not at import.
  name: () => __('Bookable resources'),
  description: () => __('Rooms, chairs and machines are booked along with the services that need them.'),
  icon: ArmchairIcon,
  permissions: ['business_settings'],
  loadStatusReader: async () => async () => 'enabled',
  tabs: [
    {
      key: 'details',
      name: () => __('Details'),
      view: lazyPage(() => import('./ResourcesAddOn.tsx')),
    },
  ],
});
