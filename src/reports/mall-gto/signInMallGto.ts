// The add-on that reports to malls. Its views load on demand.
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { store } from '#src/core/store/store.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { __ } from '#src/reports/texts.ts';
import { registerIntegration } from '#src/settings/shared/addOns.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { GTO_COUNTRY, GTO_FLAG } from './wire.ts';

// Runs as soon as the module is evaluated, which happens when the callback given to
// `registerAddOnList` in module.ts imports it. The screens and the status reader sit behind import
// functions of their own, so registering does not load them.
registerIntegration({
  id: 'MALL_GTO',
  group: 'figures',
  order: 20,
  name: () => __('Mall GTO'),
  description: () => __('Sends each day’s sales to your mall automatically.'),
  icon: StorefrontIcon,
  permissions: ['business_settings'],
  // Flag and country are read at the moment of the call, not while this module loads. Both must
  // hold.
  visible: () =>
    isFlagOn(GTO_FLAG) && providerSelectors.getProviderCountryCode(store.getState()) === GTO_COUNTRY,
  // Resolves to the function `readGtoStatus` itself, not to a status, so the caller still has to
  // call it.
  loadStatusReader: async () => (await import('./gtoConnections.ts')).readGtoStatus,
  tabs: [
    { key: 'details', name: () => __('Details'), view: lazyPage(() => import('./GtoDetailsTab.tsx')) },
    { key: 'activity', name: () => __('Activity'), view: lazyPage(() => import('./GtoActivityTab.tsx')) },
  ],
  inactiveView: lazyPage(() => import('./GtoIntroduction.tsx')),
  setupView: lazyPage(() => import('./GtoSetup.tsx')),
  done: () => ({
    header: __('Your location is connected'),
    description: __('Today’s sales will be sent once the day is over.'),
  }),
  disableView: lazyPage(() => import('./GtoDisableScreen.tsx')),
});
