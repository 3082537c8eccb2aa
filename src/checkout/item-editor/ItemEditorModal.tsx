/*
 * Edits an item of the order, or sets up a custom gift card that isn't in the cart yet. ItemEditor
 * loads the item's details twice, as stored and without discounts, and mounts ItemForm once both
 * are there. The form keeps the edits as overrides in useItemPreview, which also supplies the
 * errors and the total. Saving checks the fields, waits for the preview and checks again; then it
 * adds the custom card, or joins the edits with the stored item and updates it.
 */
import { type ReactNode, useId, useState } from 'react';
import { useCartItemPermissions } from '#src/checkout/cart/cartItemPermissions.ts';
import { SumRow } from '#src/checkout/cart/TotalsRow.tsx';
import { CheckoutErrorPlaceholder } from '#src/checkout/new-sale/CheckoutErrorPlaceholder.tsx';
import { focusFirstField } from '#src/core/browser/focusFirstField.ts';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { CUSTOM_GIFT_CARD } from '#src/checkout/wire.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { submitting } from '#src/shared-ui/forms/submitting.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DiscountFields } from './DiscountFields.tsx';
import { GiftCardFields, ItemFieldsSkeleton } from './GiftCardFields.tsx';
import { getItemEditorTitle } from './itemEditorTitle.ts';
import { MerchantField, PriceFields, TeamMemberField } from './itemFields.tsx';
import {
  buildInitialOverrides,
  isPriceFieldDisabled,
  type ItemDetails,
  type ItemDiscount,
  toOverridesWithPrices,
} from './itemOverrides.ts';
import { useOrderItemDetailsQuery } from './itemQueries.ts';
import { useItemPreview } from './useItemPreview.ts';
import { useJoinedItem } from './useJoinedItem.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '300' });
/**
 * Dims the total while it doesn't yet reflect the latest edits.
 */
const outdated = css({ opacity: 'disabled' });

function ItemEditor({ order, match, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { orderItemId = '' } = match.params;
  // For a custom gift card this constant takes the place of an item id in the route.
  const isCustomGiftCard = orderItemId === CUSTOM_GIFT_CARD;
  const item = order.items.find(({ id }) => id === orderItemId);
  // A custom gift card isn't among the order's items, so the lookup finds nothing and the type has
  // to come from here.
  const type = item?.type ?? 'GIFT_CARD';
  const variables = { orderId: order.id, orderItemId };
  const [stored, readStored] = useOrderItemDetailsQuery({ variables });
  // Most discounts can't be combined with the item's current one. As the select replaces it, the choices are loaded for
  // the item without any discount.
  const [bare, readBare] = useOrderItemDetailsQuery({
    variables: { ...variables, overrides: { discounts: [] } },
  });
  const details = stored.data?.orderItemDetails;
  const others = bare.data?.orderItemDetails.discounts;
  // One failed read is enough to block the form, and retrying starts both reads again.
  const error = stored.error ?? bare.error;

  // The form must not mount before both results are in, because it takes its initial values from
  // the stored details just once. The error is shown only while one of them is still missing.
  return (
    <Modal
      isOpen
      mobileHeight="hug"
      onClose={() => closeModal()}
      title={getItemEditorTitle({
        orderItemType: type,
        orderItemName: item?.name ?? details?.name,
        isCustomGiftCard,
      })}
    >
      <Modal.Header />
      {details && others ? (
        <ItemForm
          {...variables}
          type={type}
          isCustomGiftCard={isCustomGiftCard}
          closeModal={closeModal}
          stored={details}
          discountOptions={mergeDiscounts(details.discounts, others)}
        />
      ) : (
        <Body>
          <div className={column}>
            {error ? (
              <CheckoutErrorPlaceholder error={error} reinitialize={() => [readStored(), readBare()]} />
            ) : (
              <ItemFieldsSkeleton isGiftCard={type === 'GIFT_CARD'} />
            )}
          </div>
        </Body>
      )}
    </Modal>
  );
}

/**
 * Puts the item's selected discounts first, then those available to it without a discount. If A is
 * selected and the other list has A, B and C, the result is A as stored, then B and C. Unselected
 * entries of the stored list are dropped, since they were judged in combination with A.
 */
function mergeDiscounts(stored: readonly ItemDiscount[], alone: readonly ItemDiscount[]) {
  const given = stored.filter(({ selected }) => selected);
  // Type and id are compared together, the same pair that identifies an option in the select.
  return [
    ...given,
    ...alone.filter((one) => !given.some(({ id, type }) => id === one.id && type === one.type)),
  ];
}

/**
 * Shared by the placeholder and the form, so that both have the same frame.
 */
const Body = ({ children }: { children: ReactNode }) => (
  <Modal.Body>
    <Modal.Body.Section>{children}</Modal.Body.Section>
  </Modal.Body>
);

interface ItemFormProps {
  orderId: string;
  orderItemId: string;
  type: string;
  isCustomGiftCard: boolean;
  stored: ItemDetails;
  discountOptions: readonly ItemDiscount[];
  closeModal: () => void;
}

function ItemForm({
  orderId,
  orderItemId,
  type,
  isCustomGiftCard,
  stored,
  discountOptions,
  closeModal,
}: ItemFormProps) {
  const formId = useId();
  // Built once, on mounting, so that later reads of the stored item don't overwrite what the user
  // has typed.
  const [initial] = useState(() => {
    const overrides = buildInitialOverrides(stored, Boolean(stored.giftCard))!;
    // A custom gift card starts with both amounts blank. As they are equal, the price follows the
    // value while it is typed.
    return isCustomGiftCard
      ? { ...overrides, listPrice: '', giftCard: { ...overrides.giftCard!, value: '' } }
      : overrides;
  });
  // The preview and the join get the same starting point, so both measure changes from what the
  // form opened with.
  const opened = { orderId, orderItemId, details: stored, initial };
  const preview = useItemPreview(opened);
  const joinItem = useJoinedItem(opened);
  const { addItemToOrder, updateOrderItem, removeItemFromOrder } = useCheckoutCartActions();
  const { canRemoveItem } = useCartItemPermissions();
  const [isTried, setIsTried] = useState(false);
  const { details, overrides, setOverrides, errors } = preview;

  // Makes the errors visible and tells whether there are none. It is stable so that the second
  // call in save sees the errors of the latest render, not those from when saving began.
  const isComplete = useStableCallback(() => {
    setIsTried(true);
    return !Object.values(errors).some(Boolean);
  });
  // A stable callback, so that after waiting for the preview it sends the current values.
  const send = useStableCallback(async () => {
    // Taken from the preview when sending starts, thus after the wait.
    const { overridesWithPrices: sent, isUnchanged } = preview;
    // The custom card is always added, even if nothing but its required fields was filled in. An
    // existing item without changes skips both the join and the update, and the modal just closes.
    if (isCustomGiftCard) {
      await addItemToOrder({ itemType: 'GIFT_CARD', itemId: CUSTOM_GIFT_CARD, overrides: sent });
    } else if (!isUnchanged) {
      // A failed join is reported and becomes undefined, so the check below covers failure as well
      // as a join that yields nothing. In both cases the modal stays open and the edits are kept.
      const joined = await joinItem(overrides).catch((error: unknown) => {
        reportAndToastError(error, __('The item couldn’t be saved. Please try again.'));
      });
      if (!joined) return;
      // Converted again from the joined overrides, because the prepared ones were made before the
      // join and lack its result.
      await updateOrderItem(orderItemId, toOverridesWithPrices(joined, Boolean(stored.giftCard)));
    }
    closeModal();
  });
  const save = useAsyncAction<void>({
    async onAction() {
      // The first check spares the wait when a field is already wrong. The second is needed
      // because the preview can bring new errors, and the fields stay editable while it is
      // awaited. A falsy result from the wait stops the save too.
      if (isComplete() && (await preview.whenPreviewed()) && isComplete()) await send();
    },
  });

  // Before the first attempt only a wrong quantity and an already taken code are shown, so that a
  // blank form doesn't open full of errors.
  const fields = {
    details,
    overrides,
    setOverrides,
    errors: isTried ? errors : { quantity: errors.quantity, customCode: preview.takenCode },
  };
  // Read from the stored item, so they don't change as previews come in.
  const { canEditPrice, canSelectDiscount, canSelectEmployee } = stored;
  // The field stays enabled while saving, so that it keeps the focus after Enter.
  const isDisabled = isPriceFieldDisabled({ canEditPrice, isCustomGiftCard, isChangingItem: false });
  const discountFields = canSelectDiscount && <DiscountFields {...fields} options={discountOptions} />;
  // A custom gift card isn't in the cart yet, so there is nothing to remove.
  const canRemove = canRemoveItem && !isCustomGiftCard;
  // The submit button sits in the footer, outside the form, and is tied to it by the form's id.
  // Enter and the button therefore both go through onSubmit. The remove button closes the modal
  // only once the removal has succeeded.
  return (
    <>
      <Body>
        <form
          ref={focusFirstField}
          id={formId}
          noValidate
          className={column}
          onSubmit={submitting(() => save.onAction?.())}
        >
          {overrides.giftCard ? (
            <GiftCardFields
              {...fields}
              isDisabled={isDisabled}
              discountFields={discountFields}
              giftCard={overrides.giftCard}
            />
          ) : (
            <>
              <PriceFields {...fields} isDisabled={isDisabled} />
              {discountFields}
            </>
          )}
          {canSelectEmployee && <TeamMemberField {...fields} />}
          <MerchantField {...fields} orderItemType={type} />
          <output className={preview.isOutdated ? outdated : undefined} aria-busy={preview.fetching}>
            <SumRow qaType="item-total" label={__('Item total')} amount={details.totalPrice} />
          </output>
        </form>
      </Body>
      <Modal.Footer align={canRemove ? 'space-between' : 'end'}>
        {canRemove && (
          <Button
            variant="secondary"
            size="l"
            onAction={() => removeItemFromOrder(orderItemId, stored.name).then(() => closeModal())}
          >
            {__('Remove')}
          </Button>
        )}
        <Button type="submit" form={formId} size="l" isPending={save.isPending}>
          {isCustomGiftCard ? __('Add to cart') : __('Save')}
        </Button>
      </Modal.Footer>
    </>
  );
}

/**
 * ItemEditor reads the parameter from match.params under this same name, so the two must be
 * changed together.
 */
export const ItemEditorModal = createModalRoute(ItemEditor, 'edit-item', 'orderItemId');
