import { registerAccountPage } from '#src/accounts/user-account/accountPages.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/user-account/accountRoutes.ts';
import { SETTINGS_PATHS } from '#src/core/paths/settingsPaths.ts';
import { orm } from '#src/core/store/orm.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { Terminal } from './shared/Terminal.ts';
import { WalletPricing } from './shared/WalletPricing.ts';
import { __ } from './texts.ts';

orm.register(Terminal, WalletPricing);

registerSettingsPage({
  section: 'payments',
  path: SETTINGS_PATHS.PAYMENT_POLICY,
  name: () => __('Payment policy'),
  keywords: () => [__('Deposit'), __('No-show fee'), __('Cancellation fee'), __('Prepayment')],
  view: lazyPage(() => import('./payment-policy/PaymentPolicyPage.tsx')),
  permissions: ['payments'],
  order: 10,
});

registerAccountPage({ path: ACCOUNT_ROUTES.FEES, view: lazyPage(() => import('./fees/FeesPage.tsx')) });
