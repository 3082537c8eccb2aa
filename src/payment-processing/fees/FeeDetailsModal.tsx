import type { ReactNode } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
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
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { getFeeDetailTabs, PLATFORM_PRODUCT_NAMES, PRICE_NAMES } from './platformFees.ts';
import { payments_platformFees } from './platformFees.graphql.ts';

const isProduct = (word: string | undefined): word is keyof typeof PLATFORM_PRODUCT_NAMES =>
  word !== undefined && word in PLATFORM_PRODUCT_NAMES;

function FeeDetails({ match: { params }, closeModal }: RoutedModalProps) {
  const { product, tab } = params;
  if (!isProduct(product)) return null;
  const tabs = getFeeDetailTabs(product);
  const open = tabs.find(({ id }) => id === tab) ?? tabs[0]!;
  const isAlone = tabs.length === 1;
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
              <FeesOverview product={product} />
            ) : (
              <BillingPaymentMethodProvider>
                <PaymentAndBilling />
              </BillingPaymentMethodProvider>
            )}
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** The price of one unit. */
function FeesOverview({ product }: { product: keyof typeof PLATFORM_PRODUCT_NAMES }) {
  const { data, error, retry } = useNewestQuery(payments_platformFees, {});
  const { money } = useBusinessFormats();
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={120} />;
  const fee = data.fees.find((one) => one.product === product);
  return (
    <DescriptionList>
      {fee?.prices.map(({ unit, amount }) => (
        <DescriptionList.Item
          key={unit}
          direction="row"
          title={PRICE_NAMES[unit]()}
          description={money(amount)}
        />
      ))}
      {fee && (
        <DescriptionList.Item
          direction="row"
          title={__('Charged this month')}
          description={money(fee.chargedThisMonth)}
        />
      )}
    </DescriptionList>
  );
}

const Row = ({ title, action, children }: { title: string; action: ReactNode; children: ReactNode }) => (
  <DescriptionList.Item title={title}>
    <DescriptionList.Item.Description>
      {children} {action}
    </DescriptionList.Item.Description>
  </DescriptionList.Item>
);

/** How it is paid for, and the name on the invoice. */
function PaymentAndBilling() {
  const { inUse, isLoading, error, retry } = useOwnPaymentMethods();
  const profile = useBillingProfile();
  const failure = error ?? profile.error;
  if (failure) return <LoadFailure error={failure} onRetry={error ? retry : profile.retry} />;
  if (isLoading || !profile.isKnown) return <Skeleton height={120} />;
  const { summary } = profile;
  return (
    <DescriptionList>
      <Row
        title={__('Payment method')}
        action={
          <Link
            text={inUse ? __('Change') : __('Add payment method')}
            onAction={() => navigateTo(BILLING_PATHS.PAYMENT_METHODS)}
          />
        }
      >
        {inUse && <bdi>{inUse.title}</bdi>}
      </Row>
      <Row
        title={__('Billing details')}
        action={
          <Link
            text={summary ? __('Edit') : __('Add billing details')}
            onAction={() => navigateTo(BILLING_PATHS.DETAILS)}
          />
        }
      >
        {summary && (
          <bdi>
            {summary.title}
            <br />
            {summary.description}
            <br />
          </bdi>
        )}
      </Row>
    </DescriptionList>
  );
}

export const FeeDetailsModal = createModalRoute(FeeDetails, 'fee-details', 'product', 'tab');
