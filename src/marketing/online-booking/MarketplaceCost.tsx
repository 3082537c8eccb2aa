/*
 * Explains in whole sentences what the marketplace costs the business. The fee settings are read
 * first, then their kind decides which sentences apply, with rates and amounts formatted for the
 * business. The line about the billed name has its own data: it loads billing information into the
 * store and reads it back with a selector, independently of the fees.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { __ } from '#src/marketing/texts.ts';
import type { MarketplaceFeeSettings } from '#src/marketing/wire.ts';
import {
  billingInformationSelectors,
  getBillingAddressSummary,
  readProviderBillingInformation,
} from '#src/settings/shared/billingInformation.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { getMarketplaceFeesType } from './marketplaceFees.ts';
import { readMarketplaceFees } from './marketplaceProfile.ts';

/**
 * Derived from the hook so that `sentences`, which is not a component and can't call hooks,
 * accepts exactly the formatter that MarketplaceCost hands it.
 */
type Money = ReturnType<typeof useBusinessFormats>['money'];

/**
 * Returns one text per paragraph, in reading order.
 */
function sentences(fees: MarketplaceFeeSettings, money: Money) {
  const type = getMarketplaceFeesType(fees);
  const { newMarketplaceCustomerFeeRate: rate, newMarketplaceCustomerMinFeeValue: least } = fees;
  // A minimum of 0 counts as none, like a missing one, and gives the sentence without “at least”.
  const newClients = least
    ? __('New clients from the marketplace: %{rate} of their first visit, at least %{least}.', {
        rate: formatPercentage({ percentage: rate }),
        least: money(String(least)),
      })
    : __('New clients from the marketplace: %{rate} of their first visit only.', {
        rate: formatPercentage({ percentage: rate }),
      });
  // Built before the kind of fee is known; the returns below leave it out where online bookings
  // aren't charged.
  const bookings = __('Online bookings: %{rate} of the price, plus %{base}.', {
    rate: formatPercentage({ percentage: fees.commissionRate }),
    base: money(String(fees.commissionBase)),
  });
  const where = __(
    'This applies to bookings on your marketplace page. Bookings through your own links and QR codes cost nothing.',
  );
  // With 'NCF_ONLY' the booking sentence gives way to the one about existing clients. Any kind not
  // named in these three lines reads as costing nothing, so a new kind that does cost something
  // needs its own branch.
  if (type === 'NCF_AND_ONLINE_BOOKINGS') return [newClients, bookings, where];
  if (type === 'NCF_ONLY') return [newClients, __('You pay nothing for existing clients.'), where];
  return type === 'ONLINE_BOOKINGS_ONLY' ? [bookings, where] : [__('The marketplace costs you nothing.')];
}

/** The name on the invoices, once somebody has entered it. */
function BilledTo() {
  // The request starts when this component mounts. MarketplaceCost mounts it only for people who
  // may edit billing information, so nobody else triggers the read.
  useLoadOnMount(readProviderBillingInformation);
  const billing = useSelector(billingInformationSelectors.getProviderBillingInformation);
  if (!billing) return null;
  // Either part may be empty; the filter drops it so that no stray comma is left beside the other.
  const { title, description } = getBillingAddressSummary(billing);
  return (
    <Text color="neutralFaded">
      {__('Billed to %{name}', { name: [title, description].filter(Boolean).join(comma()) })}
    </Text>
  );
}

/** What the marketplace costs. */
export function MarketplaceCost() {
  const { money } = useBusinessFormats();
  const { editBillingInfo } = usePermissions();
  const { data: fees, error, retry } = useNewestRead('fees', readMarketplaceFees);
  // Loaded fees take precedence over an error, so the failure and the skeleton appear only while
  // there are none. The sentences serve as their own keys, which works as long as no two in a list
  // are alike.
  return (
    <SettingsCard
      title={__('What the marketplace costs')}
      titleSuffix={
        HELP_CENTER_LINKS.MARKETPLACE_FEES && (
          <Link text={__('Learn more')} linkTo={HELP_CENTER_LINKS.MARKETPLACE_FEES} isExternal />
        )
      }
    >
      {Boolean(error) && !fees && <LoadFailure error={error} onRetry={retry} />}
      {!fees && !error && <Skeleton height={40} />}
      {fees && sentences(fees, money).map((text) => <Text key={text}>{text}</Text>)}
      {editBillingInfo && <BilledTo />}
    </SettingsCard>
  );
}
