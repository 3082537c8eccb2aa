/*
 * Lists what each platform product has cost so far this month and opens the details of a chosen
 * one. A single query feeds both the list and the details modal, so the modal needs no request for
 * the fees themselves. Above the list, a separate check warns when there is no payment method.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { useOwnPaymentMethods } from '#src/payment-processing/shared/useOwnPaymentMethods.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { FeeDetailsModal } from './FeeDetailsModal.tsx';
import {
  getFeeDetailTabs,
  MARKETPLACE_FEE_NAMES,
  type PlatformFee,
  PLATFORM_PRODUCT_NAMES,
  PRICE_NAMES,
} from './platformFees.ts';
import { payments_platformFees } from './platformFees.graphql.ts';

/**
 * The warning needs a certain answer: while the methods load, or when loading them failed, nothing
 * is shown, so nobody is told wrongly that a method is missing.
 */
function MissingMethod() {
  const { inUse, isLoading, error } = useOwnPaymentMethods();
  if (inUse || isLoading || error) return null;
  return (
    <Callout
      variant="warning"
      description={__('You have no payment method yet. Add one, so that your invoices can be paid.')}
      suffix={<Link text={__('Add payment method')} linkTo={BILLING_PATHS.PAYMENT_METHODS} />}
    />
  );
}

/** What the next invoice will list, until now. */
export function FeesThisMonth() {
  const { data, error, retry } = useNewestQuery(payments_platformFees, {});
  const { money, day } = useBusinessFormats();
  function describe({ prices, freeUntil, marketplaceFees }: PlatformFee) {
    // Several prices stand among the details.
    const [price] = prices.length === 1 ? prices : [];
    // Absent parts stay in the array as undefined or another falsy value until the filter removes
    // them.
    const texts = [
      price && __('%{unit}: %{amount}', { unit: PRICE_NAMES[price.unit](), amount: money(price.amount) }),
      ...marketplaceFees.map(({ type, amount }) =>
        __('%{unit}: %{amount}', { unit: MARKETPLACE_FEE_NAMES[type](), amount: money(amount) }),
      ),
      freeUntil && __('Free until %{date}', { date: day(freeUntil) }),
    ];
    // One price, one marketplace fee and no free period give two parts with a single " · " between
    // them. Without the filter, a missing part would leave a stray separator.
    return texts.filter(Boolean).join(' · ');
  }
  function list() {
    // Data is tested first, so a list that is already there stays visible even if an error is
    // reported as well.
    if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={194} />;
    // Opening a row puts the product and its first tab into the address, the two parts that
    // FeeDetailsModal expects.
    return (
      <SettingsList label={__('Fees this month')}>
        {data.fees.map((fee) => (
          <SettingsList.Item
            key={fee.product}
            title={PLATFORM_PRODUCT_NAMES[fee.product]()}
            description={describe(fee)}
            value={money(fee.chargedThisMonth)}
            onOpen={() => FeeDetailsModal.navigateTo([fee.product, getFeeDetailTabs(fee.product)[0]!.id])}
          />
        ))}
      </SettingsList>
    );
  }
  // The modal route is mounted only once there is data, because it looks the product up in these
  // fees; an address opened directly therefore waits for the query.
  return (
    <>
      <SettingsSectionTitle title={__('Fees this month')} description={__('Your fees so far, before tax')} />
      <BillingPaymentMethodProvider>
        <MissingMethod />
      </BillingPaymentMethodProvider>
      {list()}
      {data && <FeeDetailsModal.Route fees={data.fees} />}
    </>
  );
}
