/*
 * Shows the details of one platform fee in a modal whose address names the product and the open
 * tab. FeeDetails finds the fee among those its parent has loaded, then shows either the unit
 * prices or the payment and billing data. Switching tabs rewrites the address instead of setting
 * local state, so the address alone decides what is open.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { useOwnPaymentMethods } from '#src/payment-processing/shared/useOwnPaymentMethods.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { NewClientFees } from './NewClientFees.tsx';
import { getFeeDetailTabs, PLATFORM_PRODUCT_NAMES, type PlatformFee, PRICE_NAMES } from './platformFees.ts';

interface FeeDetailsProps {
  fees: readonly PlatformFee[];
}

/**
 * The fees come from the component that renders the route, while match and closeModal belong to
 * the modal route itself.
 */
function FeeDetails({ fees, match: { params }, closeModal }: RoutedModalProps & FeeDetailsProps) {
  const { customers } = usePermissions();
  // The product in the address may match no loaded fee, in which case find gives undefined.
  // closeModal is passed along with the result.
  const fee = useOpenedRecord(
    fees.find((one) => one.product === params.product),
    closeModal,
  );
  // Everything below reads the product, so nothing is rendered without a fee.
  if (!fee) return null;
  const { product } = fee;
  const tabs = getFeeDetailTabs(product);
  // A missing or unknown tab in the address falls back to the first one. The assertion relies on
  // getFeeDetailTabs returning at least one tab for the product.
  const open = tabs.find(({ id }) => id === params.tab) ?? tabs[0]!;
  // A single tab needs no rail, so its label moves into the header as the description. With two or
  // more tabs the description is false and the rail appears instead.
  const isAlone = tabs.length === 1;
  // New client fees stand below whichever tab is open, but only for the MARKETPLACE product and
  // only when the customers permission is set.
  return (
    <Modal
      isOpen
      title={PLATFORM_PRODUCT_NAMES[product]()}
      qaType="fee-details"
      mobileHeight="hug"
      onClose={closeModal}
    >
      <Modal.Header description={isAlone && open.label} />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="300">
            {!isAlone && (
              <TabRail
                variant="pill"
                aria-label={PLATFORM_PRODUCT_NAMES[product]()}
                renderPanel="none"
                selectedKey={open.id}
                onSelectionChange={(id) => FeeDetailsModal.redirectTo([product, id])}
              >
                {tabs.map(({ id, label }) => (
                  <TabRail.Tab key={id} title={label} />
                ))}
              </TabRail>
            )}
            {open.id === 'fees-overview' ? (
              <FeesOverview {...fee} />
            ) : (
              <BillingPaymentMethodProvider>
                <PaymentAndBilling />
              </BillingPaymentMethodProvider>
            )}
            {product === 'MARKETPLACE' && customers && <NewClientFees />}
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** The price of one unit. */
function FeesOverview({ prices, chargedThisMonth }: PlatformFee) {
  // Each unit is used as a React key, so a unit may occur only once among a fee's prices. The
  // month's total follows as the last row, even when there are no prices.
  const { money } = useBusinessFormats();
  return (
    <DescriptionList>
      {prices.map(({ unit, amount }) => (
        <DescriptionList.Item
          key={unit}
          direction="row"
          title={PRICE_NAMES[unit]()}
          description={money(amount)}
        />
      ))}
      <DescriptionList.Item
        direction="row"
        title={__('Charged this month')}
        description={money(chargedThisMonth)}
      />
    </DescriptionList>
  );
}

/** How it is paid for, and the name on the invoice. */
function PaymentAndBilling() {
  // Two independent loads feed this panel, and it appears only once both have settled.
  const { inUse, isLoading, error, retry } = useOwnPaymentMethods();
  const profile = useBillingProfile();
  // One failure is shown at a time, payment methods first. The retry belongs to the load whose
  // error is shown, so if both failed, the profile's error can surface after the first has been
  // retried successfully.
  const failure = error ?? profile.error;
  if (failure) return <LoadFailure error={failure} onRetry={error ? retry : profile.retry} />;
  // Checked after the failure, since a profile that failed to load may never become known and
  // would otherwise leave the skeleton standing.
  if (isLoading || !profile.isKnown) return <Skeleton height={120} />;
  const { summary } = profile;
  // Neither value has to exist: without a method or a summary, the link offers to add one rather
  // than change it. The bdi elements keep the direction of names and addresses from disturbing the
  // text around them.
  return (
    <DescriptionList>
      <DescriptionList.Item
        title={__('Payment method')}
        description={
          <>
            {inUse && <bdi>{inUse.title}</bdi>}{' '}
            <Link
              text={inUse ? __('Change') : __('Add payment method')}
              linkTo={BILLING_PATHS.PAYMENT_METHODS}
            />
          </>
        }
      />
      <DescriptionList.Item
        title={__('Billing details')}
        description={
          <>
            {summary && (
              <bdi>
                {summary.title}
                <br />
                {summary.description}
                <br />
              </bdi>
            )}{' '}
            <Link text={summary ? __('Edit') : __('Add billing details')} linkTo={BILLING_PATHS.DETAILS} />
          </>
        }
      />
    </DescriptionList>
  );
}

/**
 * The order of 'product' and 'tab' must match the arrays given to redirectTo here and navigateTo
 * in the fees list, both of which pass the product first.
 */
export const FeeDetailsModal = createModalRoute(FeeDetails, 'fee-details', 'product', 'tab');
