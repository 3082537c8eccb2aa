/*
 * Registers the data connector as an add-on when this module is imported; it exports nothing, so
 * the import alone has the effect. The page behind its tab is split off by a dynamic import.
 */
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { __ } from '#src/reports/texts.ts';
import { registerAddOn } from '#src/settings/shared/addOns.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

registerAddOn({
  id: 'DATA_CONNECTOR',
  group: 'figures',
  order: 10,
  name: () => __('Data connector'),
  description: () => __('Lets your own analytics tools read your business’s data.'),
  icon: StackIcon,
  permissions: ['data_connector'],
  tabs: [
    {
      key: 'details',
      name: () => __('Details'),
      view: lazyPage(() => import('./DataConnectorAddOn.tsx')),
    },
  ],
});
