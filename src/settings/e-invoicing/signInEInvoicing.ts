/*
 * Registers e-invoicing as an add-on in the settings, as a side effect of importing this module.
 * The status reader and the pages are imported on demand, so registering loads little code.
 */
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { registerIntegration } from '#src/settings/shared/addOns.ts';
import { __ } from '#src/settings/texts.ts';
import { E_INVOICING_COUNTRIES } from '#src/settings/wire.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

registerIntegration({
  id: 'E_INVOICING',
  group: 'money',
  order: 10,
  // Texts are given as functions, so they are translated when shown and not at registration.
  name: () => __('E-invoicing'),
  description: () => __('Reports every sale to the tax office, as required by law.'),
  icon: ReceiptIcon,
  permissions: ['business_settings'],
  // Reads the store on each call, because the business's country may not be known yet when this
  // module runs.
  visible: () =>
    Object.hasOwn(E_INVOICING_COUNTRIES, providerSelectors.getProviderCountryCode(store.getState()) ?? ''),
  // Resolves to the reader function itself, without calling it.
  loadStatusReader: async () => (await import('./eInvoicingAddOn.ts')).readEInvoicingAddOnStatus,
  tabs: [
    {
      key: 'details',
      name: () => __('Details'),
      view: lazyPage(() => import('./EInvoicingDetailsTab.tsx')),
    },
    {
      key: 'activity',
      name: () => __('Activity'),
      view: lazyPage(() => import('./EInvoicingActivityTab.tsx')),
    },
  ],
  inactiveView: lazyPage(() => import('./EInvoicingIntroduction.tsx')),
  setupView: lazyPage(() => import('./EInvoicingWizard.tsx')),
  done: () => ({
    header: __('Connecting to the tax office'),
    description: __('The tax office will respond in a few moments.'),
  }),
});
