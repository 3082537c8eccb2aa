/*
 * Registers what payment processing adds to the app: routes, settings pages, modals, search
 * entries and an account page. It exports nothing and works through the effects of being imported.
 * Page views are dynamic imports inside lazyPage, so their code stays out of this module, while
 * paths, conditions and labels are loaded with it. Labels and keywords are functions, so they are
 * translated when asked for and not at registration.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { registerAccountPage } from '#src/accounts/user-account/accountPages.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { orm } from '#src/core/store/orm.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CreditsCampaigns } from '#src/payment-processing/credits-campaigns/CreditsCampaign.ts';
import { CreditsCampaignsLater } from '#src/payment-processing/credits-campaigns/CreditsCampaignsLater.tsx';
import {
  BILLING_PATHS,
  CARD_TERMINAL_STEPS,
  cardTerminalsPath,
  SETTINGS_PATHS,
} from '#src/settings/paths.ts';
import { hasTerminals } from '#src/settings/shared/hasTerminals.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { registerWalletDrawer } from '#src/payment-processing/wallet/registerWalletDrawer.ts';
import { BUSINESS_LOANS_PATHS, CARD_PROCESSING_PATHS, TAP_TO_PAY_WORD } from './paths.ts';
import { __ } from './texts.ts';

// Runs as soon as this module loads, and so doesn't wait for any of the lazy views.
orm.register(CreditsCampaigns);

const { ROOT, PAYMENT_PROCESSING, DISABLE_PAYMENTS } = CARD_PROCESSING_PATHS;
const OVERVIEW_PATHS: readonly string[] = [ROOT, PAYMENT_PROCESSING, DISABLE_PAYMENTS];

moduleRegistry.registerFeature({
  ROOT_URL: CARD_PROCESSING_PATHS.ROOT,
  RootView: lazyPage(() => import('./card-processing/CardProcessingPage.tsx')),
  // Compares whole addresses: the verification pages also begin with ROOT, but they are not in the
  // list and get false here.
  hasPage: (path) => OVERVIEW_PATHS.includes(path),
  searchPages: [
    {
      label: () => __('Card payments'),
      route: CARD_PROCESSING_PATHS.ROOT,
      icon: CardIcon,
      keywords: () => [__('Payouts'), __('Bank account'), __('Legal entity'), __('Verification')],
      access: { keys: 'edit_billing_info' },
    },
  ],
});

// The pattern brings its own parameters: the mode is required, while the step may be left out.
moduleRegistry.registerFeature({
  ROOT_URL: CARD_PROCESSING_PATHS.SETUP,
  RootView: lazyPage(() => import('./enable-payment-processing/SetupPaymentProcessingPage.tsx')),
});
moduleRegistry.registerFeature({
  ROOT_URL: CARD_PROCESSING_PATHS.VERIFICATION,
  RootView: lazyPage(() => import('./verification/VerificationPage.tsx')),
});

registerSettingsPage({
  section: 'payments',
  path: SETTINGS_PATHS.PAYMENT_POLICY,
  name: () => __('Payment policy'),
  keywords: () => [__('Deposit'), __('No-show fee'), __('Cancellation fee'), __('Prepayment')],
  view: lazyPage(() => import('./payment-policy/PaymentPolicyPage.tsx')),
  permissions: ['payments'],
  order: 10,
});

/**
 * The words allowed as :step in the activation route below. terminalActivationPath builds
 * addresses that end in "activate", so that word has to stay in the list.
 */
const ACTIVATION_STEPS = 'activate|activation-flow|activation-completed';
/**
 * The first three steps share one page; a purchase has its own, with further steps after it.
 */
const { LOCATION, REQUEST, COMPLETE, PURCHASE } = CARD_TERMINAL_STEPS;

// The condition hasTerminals is handed over as a function and not called here, so nothing is
// decided at registration.
registerSettingsPage({
  section: 'payments',
  path: SETTINGS_PATHS.CARD_TERMINALS,
  name: () => __('Card terminals'),
  keywords: () => [__('Card reader'), __('Contactless')],
  view: lazyPage(() => import('./terminals/CardTerminalsSettingsPage.tsx')),
  permissions: ['payments', 'edit_billing_info'],
  visible: hasTerminals,
  order: 20,
});
// The step is required and limited to these three words, so the settings page's own address, which
// has none, doesn't match. Without the parentheses, any word after the slash would.
moduleRegistry.registerFeature({
  ROOT_URL: `${SETTINGS_PATHS.CARD_TERMINALS}/:step(${LOCATION}|${REQUEST}|${COMPLETE})`,
  RootView: lazyPage(() => import('./terminals/TerminalRequestPage.tsx')),
});
// The optional step lets the bare address of the purchase open the same page.
moduleRegistry.registerFeature({
  ROOT_URL: `${cardTerminalsPath(PURCHASE)}/:step?`,
  RootView: lazyPage(() => import('./terminals/TerminalPurchasePage.tsx')),
});
// With a terminal id of 7, payment-processing/7/activate matches, but payment-processing/7/other
// doesn't.
moduleRegistry.registerFeature({
  ROOT_URL: `${PAYMENT_PROCESSING}/:terminalId/:step(${ACTIVATION_STEPS})`,
  RootView: lazyPage(() => import('./terminals/TerminalActivationPage.tsx')),
});

// Is registered by the first word of its address in place of a ROOT_URL, and has its code loaded
// separately.
moduleRegistry.registerFeature({
  modalWords: [TAP_TO_PAY_WORD],
  Modals: loadableWithRetry(() => import('./tap-to-pay/TapToPayModals.tsx')),
});
// Has neither a word nor an address, and its component is imported directly, so it comes with this
// module.
moduleRegistry.registerFeature({ Modals: CreditsCampaignsLater });
// Loads the code if a card was charged just before the page was reloaded.
if (STORAGE_KEYS.get(STORAGE_KEYS.tapToPayUnsavedResponses))
  whenIdle()
    .then(() => importWithRetry(() => import('./tap-to-pay/unsavedResponses.ts')))
    .then(({ sendUnsavedResponses }) => sendUnsavedResponses())
    .catch(reportError);

// Belongs to sales and needs the point of sale permission. The billing section below has a page
// with a similar name for the payment methods on file, under a path from BILLING_PATHS.
registerSettingsPage({
  section: 'sales',
  path: SETTINGS_PATHS.PAYMENT_METHODS,
  name: () => __('Payment types'),
  keywords: () => [__('Payment methods'), __('Cash')],
  view: lazyPage(() => import('./payment-methods/PaymentMethodsPage.tsx')),
  permissions: ['point_of_sale_settings'],
  order: 10,
});

// One route serves the address with and without a mode, so what billingDetailsPath builds leads
// here too.
moduleRegistry.registerFeature({
  ROOT_URL: `${CARD_PROCESSING_PATHS.BILLING_DETAILS}/:mode?`,
  RootView: lazyPage(() => import('./billing/BillingDetailsRoute.tsx')),
});

// WIZARD_OVERVIEW matches this route as well, with "overview" as the step.
moduleRegistry.registerFeature({
  ROOT_URL: `${BUSINESS_LOANS_PATHS.WIZARD}/:step?`,
  RootView: lazyPage(() => import('./business-loans/BusinessLoansWizardPage.tsx')),
});

/**
 * Shared by the five billing pages below. Each spreads it first, so a field of the page's own
 * would take precedence.
 */
const BILLING = { section: 'billing', permissions: ['edit_billing_info'] } as const;

registerSettingsPage({
  ...BILLING,
  order: 10,
  path: BILLING_PATHS.DETAILS,
  name: () => __('Billing details'),
  keywords: () => [__('VAT number'), __('Invoice address')],
  view: lazyPage(() => import('./billing/BillingDetailsPage.tsx')),
});
registerSettingsPage({
  ...BILLING,
  order: 20,
  path: BILLING_PATHS.BANK_ACCOUNTS,
  name: () => __('Bank accounts'),
  keywords: () => [__('Payouts')],
  view: lazyPage(() => import('./billing/BankAccountsPage.tsx')),
});
registerSettingsPage({
  ...BILLING,
  order: 30,
  path: BILLING_PATHS.PAYMENT_METHODS,
  name: () => __('Payment methods'),
  keywords: () => [__('Credit card')],
  view: lazyPage(() => import('./billing/PaymentMethodsOnFilePage.tsx')),
});
registerSettingsPage({
  ...BILLING,
  order: 40,
  path: BILLING_PATHS.LINKED_LOCATIONS,
  name: () => __('Linked locations'),
  view: lazyPage(() => import('./billing/LinkedLocationsPage.tsx')),
});
// The order leaves gaps, and 50 is not used in this module, so a page can be put in between
// without renumbering the others.
registerSettingsPage({
  ...BILLING,
  order: 60,
  path: BILLING_PATHS.INVOICES,
  name: () => __('Invoices and fees'),
  keywords: () => [__('Credit notes')],
  view: lazyPage(() => import('./billing/InvoicesAndFeesPage.tsx')),
});

registerWalletDrawer();

// Goes to the pages of the person's account and not to the billing settings, so the
// edit_billing_info permission of BILLING doesn't apply to this registration.
registerAccountPage({ path: ACCOUNT_ROUTES.FEES, view: lazyPage(() => import('./fees/FeesPage.tsx')) });
