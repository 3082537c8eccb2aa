import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { SETTINGS_PATHS } from '#src/core/paths/settingsPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { InvoiceSequence, ReceiptDetails } from './receipts/receiptRecords.ts';
import { CustomizedUpsellableService } from './shared/CustomizedUpsellableService.ts';
import { PaymentMethod } from './shared/PaymentMethod.ts';
import { ServiceChargeTemplates } from './shared/ServiceChargeTemplate.ts';
import { hasSettingsPage, registerSettingsPage } from './shared/settingsPages.ts';
import { ItemsWithoutDefaultTax, TaxRate } from './shared/TaxRate.ts';
import { __ } from './texts.ts';

orm.register(
  TaxRate,
  ItemsWithoutDefaultTax,
  InvoiceSequence,
  ReceiptDetails,
  ServiceChargeTemplates,
  PaymentMethod,
  CustomizedUpsellableService,
);

const name = () => __('Settings');

moduleRegistry.registerFeature({
  name,
  ROOT_URL: SETTINGS_PATHS.ROOT,
  RootView: lazyPage(() => import('./hub/SettingsModuleRoot.tsx')),
  navigationIcon: GearIcon,
  hasPage: hasSettingsPage,
  searchPages: [
    { label: name, route: SETTINGS_PATHS.ROOT, icon: GearIcon, access: { keys: 'business_settings' } },
  ],
});

const SELLING = { section: 'sales', permissions: ['point_of_sale_settings'] } as const;

registerSettingsPage({
  ...SELLING,
  order: 10,
  path: SETTINGS_PATHS.PAYMENT_METHODS,
  name: () => __('Payment types'),
  keywords: () => [__('Payment methods'), __('Cash')],
  view: lazyPage(() => import('./payment-methods/PaymentMethodsPage.tsx')),
});
registerSettingsPage({
  ...SELLING,
  order: 20,
  path: SETTINGS_PATHS.PAY_NOW,
  name: () => __('Pay now'),
  view: lazyPage(() => import('./pay-now/QuickPayPage.tsx')),
});
registerSettingsPage({
  ...SELLING,
  order: 30,
  path: SETTINGS_PATHS.TAXES,
  name: () => __('Taxes'),
  keywords: () => [__('Tax rates'), __('Tax groups'), __('VAT')],
  view: lazyPage(() => import('./taxes/TaxesPage.tsx')),
});
registerSettingsPage({
  ...SELLING,
  order: 50,
  path: SETTINGS_PATHS.SERVICE_CHARGES,
  name: () => __('Service charges'),
  keywords: () => [__('Fees')],
  view: lazyPage(() => import('./service-charges/ServiceChargesPage.tsx')),
});
registerSettingsPage({
  ...SELLING,
  order: 70,
  path: SETTINGS_PATHS.RECEIPTS,
  name: () => __('Receipts'),
  keywords: () => [__('Receipt numbering'), __('Invoice note')],
  view: lazyPage(() => import('./receipts/SalesAndReceiptsPage.tsx')),
});

registerSettingsPage({
  section: 'team',
  permissions: ['administrate_pin_switching'],
  path: SETTINGS_PATHS.PIN_SWITCHING,
  name: () => __('PIN switching'),
  keywords: () => [__('Lock screen'), __('Shared device')],
  visible: () => isFlagOn('FANTROS_PIN_SWITCHING_ENABLED'),
  view: lazyPage(() => import('./pin-switching/PinSwitchingPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: `${SETTINGS_PATHS.PIN_SWITCHING}/:step(lock-screen|team-members|summary)`,
  RootView: lazyPage(() => import('./pin-switching/PinSwitchingSetupWizardRoot.tsx')),
});
