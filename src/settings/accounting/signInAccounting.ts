/*
 * Registers an add-on for each accounting service as a side effect of being imported. The two
 * share their views and differ in id, name and the key used to read their status.
 */
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { registerAddOn } from '#src/settings/shared/addOns.ts';
import { __ } from '#src/settings/texts.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

// `as const` keeps `service` a literal key instead of a plain string.
for (const { id, service, name } of [
  { id: 'QUICKBOOKS', service: 'quickbooks', name: 'QuickBooks' },
  { id: 'XERO', service: 'xero', name: 'Xero' },
] as const)
  registerAddOn({
    id,
    // A product name, so it isn't translated.
    name: () => name,
    group: 'money',
    order: 20,
    description: () => __('Sends each day’s sales, refunds and fees to your accounts.'),
    icon: BankIcon,
    permissions: ['business_settings'],
    // The module that reads the status is fetched only when this is called. The function it
    // returns keeps the `service` of its own pass through the loop.
    loadStatusReader: async () => {
      const { readAccountingStatus } = await import('./accountingIntegrations.ts');
      return () => readAccountingStatus(service);
    },
    tabs: [
      {
        key: 'settings',
        name: () => __('Settings'),
        view: lazyPage(() => import('./AccountingSettingsTab.tsx')),
      },
      {
        key: 'activity',
        name: () => __('Activity'),
        view: lazyPage(() => import('./AccountingActivityTab.tsx')),
      },
    ],
    inactiveView: lazyPage(() => import('./AccountingIntroduction.tsx')),
    setupView: lazyPage(() => import('./AccountingSetup.tsx')),
    done: () => ({
      header: __('%{name} is connected', { name }),
      description: __('The figures since your start date will appear shortly.'),
    }),
  });
