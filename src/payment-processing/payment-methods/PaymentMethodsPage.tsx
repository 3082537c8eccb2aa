/*
 * Loads the payment methods and the terminals together on mount, then shows the methods as a
 * settings list. The loader's own result holds only whether the terminals could be read; the
 * methods come from the store through a selector, so a later change there shows without another
 * load. Add, edit and reorder are modal routes rendered beside the list, and buttons and rows open
 * them by navigating. While loading or after a failed load the page returns early, so none of
 * those routes is mounted before the methods have been read.
 */
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { readTerminalList } from '#src/payment-processing/terminals/terminalsApi.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { isCustomMethod, paymentMethodLabel, PaymentMethodThumbnail } from './paymentMethodLooks.tsx';
import {
  AddPaymentMethodModal,
  confirmMethodDeletion,
  EditPaymentMethodModal,
  PaymentMethodsOrderModal,
} from './paymentMethodModals.tsx';
import { getAllPaymentMethodList, readPaymentMethodList } from './paymentMethods.ts';
import { TerminalsCard, useShowTerminalsCard } from './TerminalsCard.tsx';

const usePaymentMethodsLoader = () =>
  useLoadOnMount(async () => {
    // The terminals only decide whether a card is shown. If they can't be read, that doesn't mean there are none.
    const terminals = readTerminalList().then(
      () => true,
      () => false,
    );
    // The terminals request is already under way here, so both run side by side. Only this read
    // can make the load fail; the terminals promise turns its own failure into false, so leaving
    // it unawaited when this line throws causes no unhandled rejection.
    await readPaymentMethodList();
    // The page stays in its loading state until the terminals have answered too, so the card
    // doesn't pop in after the list.
    return { areTerminalsKnown: await terminals };
  });

export default function PaymentMethodsPage() {
  const { loading, data, error, retry } = usePaymentMethodsLoader();
  const methods = useSelector(getAllPaymentMethodList);
  const showTerminalsCard = useShowTerminalsCard();
  if (loading) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error)
    return (
      <SettingsErrorPlaceholder description={__('Payment methods could not be fetched')} onRetry={retry} />
    );

  // With no method or a single one there is nothing to reorder, so the order button needs at least
  // two.
  const actions = (
    <>
      {methods.length > 1 && (
        <SettingsSubpage.OrderButton onAction={() => PaymentMethodsOrderModal.navigateTo()}>
          {__('Change order')}
        </SettingsSubpage.OrderButton>
      )}
      <SettingsSubpage.AddButton onAction={() => AddPaymentMethodModal.navigateTo()} />
    </>
  );
  // The card needs both conditions. An unread terminal list looks empty to the selector, so
  // without `areTerminalsKnown` a failed read would pass for having no terminal.
  return (
    <SettingsSubpage
      title={__('Payment types')}
      description={__('How clients can pay, in the order shown at checkout')}
      actions={actions}
    >
      <SettingsList label={__('Payment types')}>
        {methods.map((method) => (
          <MethodRow key={method.id} method={method} />
        ))}
      </SettingsList>
      {data?.areTerminalsKnown && showTerminalsCard && <TerminalsCard />}
      <PaymentMethodsOrderModal.Route />
      <AddPaymentMethodModal.Route />
      <EditPaymentMethodModal.Route />
    </SettingsSubpage>
  );
}

function MethodRow({ method }: { method: PaymentMethod }) {
  // The handlers exist only for custom methods. Any other row gets a description in their place,
  // so it offers neither edit nor delete.
  const changes = isCustomMethod(method)
    ? {
        onEdit: () => EditPaymentMethodModal.navigateTo([method.id]),
        onDelete: () => confirmMethodDeletion(method),
      }
    : { description: __('Built-in') };
  return (
    <SettingsList.Item
      title={paymentMethodLabel(method)}
      prefix={<PaymentMethodThumbnail method={method} />}
      {...changes}
    />
  );
}
