import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { InvoiceSequence, ReceiptDetails } from '#src/settings/receipts/receiptRecords.ts';
import { ServiceChargeTemplates } from '#src/settings/service-charges/ServiceChargeTemplate.ts';
import { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { hasSettingsPage, registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { ItemsWithoutDefaultTax, TaxRate } from '#src/settings/shared/TaxRate.ts';
import { CustomizedUpsellableService } from '#src/settings/upsellable-services/CustomizedUpsellableService.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { SETTINGS_PATHS } from './paths.ts';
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
