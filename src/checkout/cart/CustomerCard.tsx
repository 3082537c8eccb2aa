/*
 * Draws the card that says who the sale is for, and leads from there to the picker or to the
 * client's profile. The customer context supplies the record and the loading state, and the order
 * decides whether the card can be pressed. When there is no record to show, a placeholder works
 * out from the order and the organizer what is still known. The card and its profile button are
 * siblings in one frame, so each handles its own press.
 */
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { __ } from '#src/checkout/texts.ts';
import { ClientLine, ClientLineSkeleton, PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { ClientTier } from '#src/clients/shared/ClientTier.tsx';
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useCheckoutCustomer } from './CheckoutCustomerContext.tsx';

/**
 * The profile button is positioned against this frame, so it has to stay relative. The minimum of
 * 0 lets a long name shrink instead of widening the card.
 */
const frame = css({ position: 'relative', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)' });
// A button can't contain another one, so the profile button lies over the card, in the gap before its chevron.
const onCard = (isBeforeChevron: boolean) =>
  ({
    position: 'absolute',
    insetBlockStart: '[calc(50% - 20px)]',
    insetInlineEnd: isBeforeChevron ? '500' : '100',
  }) as const;
const row = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '600',
  width: 'fullWidth',
  padding: '200',
});

/**
 * The client of the sale. While the cart can change, pressing the card opens the picker; the button on it opens the
 * client.
 */
export function CustomerCard() {
  const { order, isPayForUnpaid } = useCheckoutOrderContext();
  const { isLoading, customer, customerPicker } = useCheckoutCustomer();
  const openClient = useOpenClient();
  // Decides together whether the card can be pressed, whether the chevron shows and how far the
  // profile button moves in to leave room for it.
  const isAction = Boolean(order) && !isPayForUnpaid;
  const known = customer ? (
    // People who may open clients also see their loyalty tier.
    <ClientLine client={customer} mark={openClient && <ClientTier customerId={customer.id} />} />
  ) : (
    <CustomerPlaceholder isAction={isAction} />
  );
  // The label stands in for the skeleton while loading; afterwards it is undefined, so that the
  // content of the card names it. The profile button needs both a record and openClient, so a
  // placeholder has none.
  return (
    <div className={frame}>
      <SelectableCard
        qaType="customer-card"
        aria-label={isLoading ? __('Loading') : undefined}
        onAction={isAction ? customerPicker.openCustomerPicker : undefined}
      >
        <div className={row}>
          {isLoading ? <ClientLineSkeleton /> : known}
          {isAction && <ChevronRightIcon color="neutralFaded" />}
        </div>
      </SelectableCard>
      {customer && openClient && (
        <Button
          variant="tertiary"
          icon={UserIcon}
          isLabelHidden
          css={onCard(isAction)}
          onAction={() => openClient(customer.id)}
        >
          {__('View profile')}
        </Button>
      )}
    </div>
  );
}

/**
 * The order of the checks matters. An order with a customerId but no readable record says "Client"
 * even if it also has an organizer, because it is neither a guest without a record nor a walk-in.
 * Only an order without a client can become "Guest of" its organizer.
 */
function CustomerPlaceholder({ isAction }: { isAction: boolean }) {
  const { order } = useCheckoutOrderContext();
  const { groupOwner } = useCheckoutCustomer();
  const walkIn = <Avatar icon={SneakerMoveIcon} variant="neutral" size="m" />;
  if (order?.customerId)
    return <PersonLine avatar={<Avatar icon={UserIcon} variant="neutral" size="m" />} name={__('Client')} />;
  if (groupOwner)
    return (
      <PersonLine avatar={walkIn} name={__('Guest of %{groupOwner}', { groupOwner: groupOwner.name })} />
    );
  // With nobody known, a cart that can't change states the walk-in as a fact, while one that can
  // change invites the person to add a client.
  if (!isAction) return <PersonLine avatar={walkIn} name={__('Walk-In')} />;
  return (
    <PersonLine
      avatar={<Avatar icon={UserPlusIcon} size="m" />}
      name={__('Add client')}
      detail={__('Leave empty for walk-ins')}
    />
  );
}
