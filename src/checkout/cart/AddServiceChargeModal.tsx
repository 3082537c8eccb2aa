/*
 * Offers the service charge templates that can still be added to a sale and adds the one that is
 * pressed. The templates are loaded on mount and read from the store, then narrowed down by the
 * charges already on the order. Pressing a card marks it, sends the request, and either closes the
 * modal or takes the mark away again. There is no separate submit step.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { CheckoutErrorPlaceholder } from '#src/checkout/new-sale/CheckoutErrorPlaceholder.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import {
  readServiceChargeTemplatesList,
  serviceChargeTemplateSelectors,
} from '#src/settings/shared/serviceChargeTemplates.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const list = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const row = css({
  display: 'flex',
  justifyContent: 'space-between',
  gap: '200',
  width: 'fullWidth',
  padding: '200',
});

function AddServiceCharge({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { loading, error, retry } = useLoadOnMount(readServiceChargeTemplatesList);
  const all = useSelector(serviceChargeTemplateSelectors.getAllTemplates);
  const { addServiceCharge } = useCheckoutCartActions();
  const { format } = useOrderMoney();
  const [markedId, setMarkedId] = useState<string>();

  const applied = order.serviceCharges.map(({ serviceChargeTemplateId }) => serviceChargeTemplateId);
  // The marked template stays listed even once the order contains it; otherwise its card would
  // vanish as soon as the order updates, before the modal closes. With templates a, b and c, a
  // applied and b marked, the list is b and c both before and after b reaches the order.
  const templates = all.filter(({ id }) => id === markedId || !applied.includes(id));

  // Marks the card before the request starts, so the choice shows at once. A rejected request is
  // absorbed here: the mark is cleared, the modal stays open, and another card can be pressed.
  function add(id: string) {
    setMarkedId(id);
    return addServiceCharge(id).then(
      () => closeModal(),
      () => setMarkedId(undefined),
    );
  }

  // The order of the checks matters: the list may still be empty while loading or after an error,
  // and must not be reported as empty in those cases.
  function choices() {
    if (loading) return <Skeleton height={120} />;
    if (error) return <CheckoutErrorPlaceholder reinitialize={retry} />;
    if (!templates.length) {
      // The unfiltered list tells the two empty cases apart: templates that exist but are all
      // applied, and no templates at all.
      const header = all.length
        ? __('All service charges are already in this sale')
        : __('No service charges set up');
      return <EmptyState about="sales" isWhole header={header} />;
    }
    // A rate of zero becomes the number 0, which the filter drops. A flat rate of 5 with a
    // percentage of 10 shows both parts joined by a plus sign, while a flat rate of 0 leaves the
    // percentage alone.
    return templates.map(({ id, name, flatRate, percentageRate }) => (
      <SelectableCard key={id} isSelected={id === markedId} onAction={() => add(id)}>
        <div className={row}>
          <Text font="body-s-semibold" overflow="break">
            {name}
          </Text>
          <Text noWrap>
            {[
              Number(flatRate) && format(flatRate),
              Number(percentageRate) && formatPercentage({ percentage: Number(percentageRate) }),
            ]
              .filter(Boolean)
              .join(' + ')}
          </Text>
        </div>
      </SelectableCard>
    ));
  }

  return (
    <Modal isOpen mobileHeight="hug" title={__('Add a service charge')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={list}>{choices()}</div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const AddServiceChargeModal = createModalRoute(AddServiceCharge, 'add-service-charge');
