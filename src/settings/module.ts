/*
 * Registers the settings area with the app as a side effect of being imported: record types with
 * the ORM, features with the module registry and pages with the settings page registry. Views are
 * passed as dynamic imports wrapped in `lazyPage`, so their code stays out of this module. A
 * settings page states its section, permissions and path, while routes that belong to no section,
 * such as a wizard, are registered as plain features. `hasSettingsPage` tells the root feature and
 * the standalone billing feature which addresses exist.
 */
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { NineDotsIcon } from '#src/design-icons/NineDotsIcon.tsx';
import { InvoiceSequence, ReceiptDetails } from '#src/settings/receipts/receiptRecords.ts';
import { ServiceChargeTemplates } from '#src/settings/service-charges/ServiceChargeTemplate.ts';
import { loadAddOnLists, registerAddOnList } from '#src/settings/shared/addOnLists.ts';
import { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { hasSettingsPage, registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { ProviderBillingInformation } from '#src/settings/shared/ProviderBillingInformation.ts';
import { PredefinedOtherBusinessType, ServiceType } from '#src/settings/shared/ServiceType.ts';
import { ItemsWithoutDefaultTax, TaxRate } from '#src/settings/shared/TaxRate.ts';
import { CustomizedUpsellableService } from '#src/settings/upsellable-services/CustomizedUpsellableService.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ADD_ONS_PATHS, BILLING_PATHS, LOCATION_SETUP_PATHS, SETTINGS_PATHS } from './paths.ts';
import './business-details/followBusiness.ts';
import { __ } from './texts.ts';

orm.register(
  TaxRate,
  ItemsWithoutDefaultTax,
  InvoiceSequence,
  ReceiptDetails,
  ServiceChargeTemplates,
  PaymentMethod,
  ProviderBillingInformation,
  ServiceType,
  PredefinedOtherBusinessType,
  CustomizedUpsellableService,
);

/**
 * Shared by the feature and its search entry. It is a function because the text has to be
 * translated when it's shown, not at import.
 */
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

/**
 * Starts the page's code and the add-on lists side by side and waits for both, so the page isn't
 * rendered before its lists are there. If either one fails, the whole load fails. The
 * destructuring keeps only the page module, which is what `lazyPage` needs.
 */
async function loadAddOns() {
  const [page] = await Promise.all([import('./add-ons/AddOnsRoute.tsx'), loadAddOnLists()]);
  return page;
}
// `loadSearchPages` gets the list loader alone, so the search can have the lists without fetching
// the code of the page.
moduleRegistry.registerFeature({
  name: () => __('Add-ons'),
  ROOT_URL: ADD_ONS_PATHS.ROOT,
  RootView: lazyPage(loadAddOns),
  navigationIcon: NineDotsIcon,
  loadSearchPages: loadAddOnLists,
  searchPages: [
    {
      label: () => __('Add-ons'),
      route: ADD_ONS_PATHS.ROOT,
      icon: NineDotsIcon,
      access: { keys: 'business_settings' },
    },
  ],
});

// Hands over a function and not the list, so the module is fetched only when the function is
// called.
registerAddOnList(() => import('./add-ons/signInAddOns.ts'));

moduleRegistry.registerFeature({
  ROOT_URL: BILLING_PATHS.STANDALONE,
  RootView: lazyPage(() => import('./hub/BillingArea.tsx')),
  // Settings pages are registered under the root address, so a standalone one is translated before
  // the lookup: `/billing/bank-accounts` is looked up as `/setup/billing/bank-accounts`. With a
  // string as its pattern, `replace` changes the first match only.
  hasPage: (path) => hasSettingsPage(path.replace(BILLING_PATHS.STANDALONE, BILLING_PATHS.ROOT)),
});

/**
 * Spread into the pages that share this section and permission. `as const` keeps the literal
 * types, which would otherwise widen to `string`.
 */
const BUSINESS = { section: 'business', permissions: ['business_settings'] } as const;

// The orders in this section go up in steps of 10, so another page fits between two of them
// without renumbering.
registerSettingsPage({
  ...BUSINESS,
  order: 10,
  path: SETTINGS_PATHS.BUSINESS_DETAILS,
  name: () => __('Business details'),
  keywords: () => [__('Business name'), __('Languages'), __('Website'), __('Social links')],
  view: lazyPage(() => import('./business-details/BusinessDetailsPage.tsx')),
});
registerSettingsPage({
  ...BUSINESS,
  order: 20,
  path: LOCATION_SETUP_PATHS.LIST,
  name: () => __('Locations'),
  keywords: () => [__('Opening hours'), __('Address'), __('Branches')],
  view: lazyPage(() => import('./locations/LocationsPage.tsx')),
});
// Doesn't spread `BUSINESS`, because the page asks for `edit_billing_info` in place of
// `business_settings`.
registerSettingsPage({
  section: 'business',
  permissions: ['edit_billing_info'],
  order: 30,
  path: SETTINGS_PATHS.FISCAL_RECORDS,
  name: () => __('Fiscal records'),
  keywords: () => ['NF525', __('Tax archives')],
  // Reads the country when called. At import the provider may not be in the store yet, and a value
  // taken then would stay as it was.
  visible: () => providerSelectors.getProviderCountryCode(store.getState()) === 'FR',
  view: lazyPage(() => import('./fiscal/Nf525FiscalPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: LOCATION_SETUP_PATHS.LOCATION,
  RootView: lazyPage(() => import('./locations/LocationPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: LOCATION_SETUP_PATHS.NEW_STEP,
  RootView: lazyPage(() => import('./location-setup/LocationSetupWizard.tsx')),
});
// As older links and the list name them.
for (const ROOT_URL of [LOCATION_SETUP_PATHS.LIST_NEW, `${LOCATION_SETUP_PATHS.LIST}/:id(\\d+)`])
  moduleRegistry.registerFeature({
    ROOT_URL,
    RootView: lazyPage(() => import('./locations/LocationRedirect.tsx')),
  });

/**
 * The counterpart of `BUSINESS` for the sales pages, which all ask for the same permission.
 */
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
  // Uses `isFlagOn` and not the hook, since this runs outside of a component.
  visible: () => isFlagOn('FANTROS_PIN_SWITCHING_ENABLED'),
  view: lazyPage(() => import('./pin-switching/PinSwitchingPage.tsx')),
});
// Only the three listed steps match. Any other word below the PIN switching page doesn't open the
// wizard.
moduleRegistry.registerFeature({
  ROOT_URL: `${SETTINGS_PATHS.PIN_SWITCHING}/:step(lock-screen|team-members|summary)`,
  RootView: lazyPage(() => import('./pin-switching/PinSwitchingSetupWizardRoot.tsx')),
});
