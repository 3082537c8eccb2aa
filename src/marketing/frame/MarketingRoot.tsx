/*
 * Frames the marketing area: shared settings supply the title and the pages, and the marketing
 * paths the root address.
 */
import { MARKETING_PATHS } from '#src/marketing/paths.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';
import { getMarketingPages, marketingName } from '#src/settings/shared/marketingPages.ts';

export default function MarketingRoot() {
  return <AreaFrame title={marketingName()} rootUrl={MARKETING_PATHS.ROOT} pages={getMarketingPages()} />;
}
