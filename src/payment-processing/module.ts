import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { registerAccountPage } from '#src/accounts/user-account/accountPages.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { WalletPricing } from '#src/payment-processing/fees/WalletPricing.ts';
import { Bank, PayoutAccount } from '#src/payment-processing/payout-account/PayoutAccount.ts';
import { Terminal } from '#src/payment-processing/terminals/Terminal.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CARD_PROCESSING_PATHS } from './paths.ts';
import { __ } from './texts.ts';

orm.register(Bank, PayoutAccount, Terminal, WalletPricing);

moduleRegistry.registerFeature({
  ROOT_URL: CARD_PROCESSING_PATHS.ROOT,
  RootView: lazyPage(() => import('./card-processing/CardProcessingPage.tsx')),
  hasPage: (path) => path === CARD_PROCESSING_PATHS.ROOT,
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

registerSettingsPage({
  section: 'sales',
  path: SETTINGS_PATHS.PAYMENT_METHODS,
  name: () => __('Payment types'),
  keywords: () => [__('Payment methods'), __('Cash')],
  view: lazyPage(() => import('./payment-methods/PaymentMethodsPage.tsx')),
  permissions: ['point_of_sale_settings'],
  order: 10,
});

registerAccountPage({ path: ACCOUNT_ROUTES.FEES, view: lazyPage(() => import('./fees/FeesPage.tsx')) });
