import { BILLING_PATHS } from '#src/settings/paths.ts';
import { SectionPage } from './sectionPages.tsx';
import { SettingsLoader } from './SettingsLoader.tsx';

/** Makes the billing pages of the settings available at a short address, which emails use. */
const BillingArea = () => (
  <SettingsLoader>
    <SectionPage section="billing" root={BILLING_PATHS.STANDALONE} />
  </SettingsLoader>
);

export default BillingArea;
