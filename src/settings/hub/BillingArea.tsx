import { BILLING_PATHS } from '#src/settings/paths.ts';
import { SectionPage } from './sectionPages.tsx';
import { SettingsLoader } from './SettingsLoader.tsx';

/** The billing pages of the settings at a short address, as mails name it. */
const BillingArea = () => (
  <SettingsLoader>
    <SectionPage section="billing" root={BILLING_PATHS.STANDALONE} />
  </SettingsLoader>
);

export default BillingArea;
