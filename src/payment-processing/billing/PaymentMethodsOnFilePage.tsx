/*
 * Lists the payment methods with which the business pays the platform and marks the one in use.
 * The page itself only sets up the provider; MethodsOnFile sits inside it because the selection
 * modal reads and updates that provider's state. Data comes from useOwnPaymentMethods, and a
 * failed charge is looked up separately. Every way to change the method, whether from the header,
 * the failure callout or the empty state, opens the same modal, whose route is rendered at the end
 * of the page.
 */
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { useHasChargeFailed } from '#src/payment-processing/shared/useHasChargeFailed.ts';
import { PaymentMethodIcon } from '#src/payment-processing/shared/PaymentMethodIcon.tsx';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { useOwnPaymentMethods } from '#src/payment-processing/shared/useOwnPaymentMethods.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { PLATFORM_PAYMENT_METHOD as METHOD } from '#src/payment-processing/wire.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { SelectPaymentMethodModal } from './SelectPaymentMethodModal.tsx';

/** Icons are narrower than the logos of cards. */
const picture = css({ display: 'grid', placeItems: 'center', width: '[36px]' });

/** The payment methods with which the business pays the platform. */
const PaymentMethodsOnFilePage = () => (
  <BillingPaymentMethodProvider>
    <MethodsOnFile />
  </BillingPaymentMethodProvider>
);

export default PaymentMethodsOnFilePage;

/**
 * Has to be rendered inside BillingPaymentMethodProvider, as the modal at the end of its output
 * needs that context.
 */
function MethodsOnFile() {
  const { methods, inUse, isLoading, error, retry } = useOwnPaymentMethods();
  // Read before the early returns below, since React hooks must run in the same order on each
  // render.
  const hasChargeFailed = useHasChargeFailed();
  // An error is checked before loading, so a failed read shows the retry placeholder even if a new
  // attempt is still marked as loading.
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  if (isLoading) return <SettingsPageSkeleton.Page itemsCount={1} />;

  const open = () => SelectPaymentMethodModal.navigateTo();
  // With an empty list, only the card in the list's place offers to add a method, and the header
  // has no button. With methods but none in use, a warning asks for a choice and no row gets the
  // tag, as no id equals that of a missing inUse. The modal's route exists only in this branch, so
  // the modal can't appear while the list is loading or has failed.
  return (
    <SettingsSubpage
      title={__('Payment methods')}
      description={__('How you pay for Quorvel')}
      actions={
        methods.length > 0 && (
          <SettingsSubpage.SecondaryButton icon={EditIcon} onAction={open}>
            {__('Change')}
          </SettingsSubpage.SecondaryButton>
        )
      }
    >
      {hasChargeFailed && <BillingPaymentFailedCallout editBillingInfo onAction={open} />}
      {methods.length > 0 && !inUse && (
        <Callout
          variant="warning"
          description={__('None of these is in use yet. Choose one, so that your invoices can be paid.')}
        />
      )}
      {methods.length ? (
        <SettingsList label={__('Payment methods')}>
          {methods.map(({ id, paymentMethodType, brand, title, description }) => (
            <SettingsList.Item
              key={id}
              title={title}
              description={description}
              prefix={
                <span className={picture}>
                  <PaymentMethodIcon
                    // A bank has an icon, too.
                    paymentMethodType={
                      paymentMethodType === METHOD.SEPA_BANK_ACCOUNT ? METHOD.IDEAL : paymentMethodType
                    }
                    brand={brand}
                    iconColor="neutral"
                    imageSize="36px"
                  />
                </span>
              }
              value={id === inUse?.id && <Tag variant="positive">{__('In use')}</Tag>}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="money"
          header={__('No payment method yet')}
          description={__('Add a card to pay your invoices, buy terminals and send text messages.')}
          action={{ text: __('Add payment method'), onAction: open }}
        />
      )}
      <SelectPaymentMethodModal.Route />
    </SettingsSubpage>
  );
}
