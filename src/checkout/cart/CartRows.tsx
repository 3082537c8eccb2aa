/*
 * Lists the items of an order as cards with edit and remove controls, followed by placeholders for
 * items still being added. The permissions are turned into optional callbacks, and a row offers a
 * control only when it is given the callback for it. Removing an item goes through the cart
 * actions and then takes care of the keyboard focus. A row works out its description, prices and
 * tags from the item alone, apart from the employee's name, which it looks up in the store.
 */
import { useSelector } from 'react-redux';
import { ItemEditorModal } from '#src/checkout/item-editor/ItemEditorModal.tsx';
import { formatAppointmentDurationLabel } from '#src/checkout/items/itemTexts.ts';
import { resolveTileColor } from '#src/checkout/items/resolveTileColor.ts';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { CheckoutCartItem } from '#src/design-system/cart/CheckoutCartItem.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { focusAgain, notePlace } from '#src/design-system/overlay/focusPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { useCartItemPermissions } from './cartItemPermissions.ts';

const { Content, Suffix } = CheckoutCartItem;

/**
 * Limits a row to the fields it reads, so a caller can show something that isn't a complete order
 * item. The colour may be absent, but the price before discounts is required for the comparison in
 * the row.
 */
type Item = Pick<
  CheckoutOrder['items'][number],
  | 'id'
  | 'type'
  | 'name'
  | 'customerName'
  | 'description'
  | 'quantity'
  | 'employeeId'
  | 'totalPrice'
  | 'discountName'
> & { color?: string | null; totalPriceBeforeDiscounts: string };

/** The items in the cart, followed by those that are still being added. */
export function CartRows({ order, coming }: { order: CheckoutOrder; coming: readonly string[] }) {
  const { canRemoveItem, showCartActions } = useCartItemPermissions();
  const { removeItemFromOrder } = useCheckoutCartActions();

  async function remove({ id, name }: Item) {
    // Has to be read before the request, because the browser moves the focus to the body when the
    // focused button leaves the page.
    const pressed = document.activeElement!;
    // The place is noted while the button is still in the document; after the removal its position
    // could no longer be found.
    notePlace(pressed);
    // Focus is moved afterwards only if it is still on the pressed button or has fallen back to
    // the body. If the user has gone to another control in the meantime, it stays there.
    await removeItemFromOrder(id, name);
    // The pressed button leaves with its item, so the next item gets the focus.
    if ([pressed, document.body].includes(document.activeElement!)) focusAgain(pressed);
  }

  // Pending items are known by name alone, so the names serve as keys and duplicates are merged:
  // 'Shampoo', 'Shampoo' and 'Cut' give two placeholders. Without the merge React would meet the
  // same key twice.
  return (
    <Card>
      {order.items.map((item) => (
        <CartRow
          key={item.id}
          item={item}
          onEdit={showCartActions ? () => ItemEditorModal.navigateTo([item.id]) : undefined}
          onRemove={canRemoveItem ? () => remove(item) : undefined}
        />
      ))}
      {[...new Set(coming)].map((name) => (
        <CheckoutCartItem key={name} aria-busy>
          <Content suffix={<Skeleton width={48} height={20} />}>
            <Content.Label font="body-s-semibold" color="neutralFaded">
              {name}
            </Content.Label>
            <Content.Description font="body-xs-regular" items={[__('Adding…')]} />
          </Content>
        </CheckoutCartItem>
      ))}
    </Card>
  );
}

/**
 * Returns the parts of the line under the name; they may be empty, and the row filters those out.
 * A type not listed here is described by the appointment label, the one case that uses the
 * employee's name.
 */
function describeItem({ type, description, quantity }: Item, employeeName?: string) {
  if (type === 'PRODUCT') return [n__('%{count} item', '%{count} items', quantity), description];
  if (type === 'SERVICE_ADD_ON') return [__('Add-on'), description];
  if (type === 'MEMBERSHIP') return [__('Membership'), description];
  if (type === 'PACKAGE') return [__('Package'), description];
  if (type === 'VOUCHER') return [__('Voucher'), description];
  if (type === 'GIFT_CARD') return [description];
  return [formatAppointmentDurationLabel(description, employeeName)];
}

/**
 * A missing callback means that the action isn't offered: without onRemove the row has no remove
 * button.
 */
interface CartRowProps {
  item: Item;
  onEdit?: () => unknown;
  onRemove?: () => unknown;
}

export function CartRow({ item, onEdit, onRemove }: CartRowProps) {
  const { name, type, quantity, totalPrice, totalPriceBeforeDiscounts: before, discountName } = item;
  // The name is undefined for an item without an employee or one whose employee isn't in the
  // dictionary, and the description is then built without it.
  const employeeName = useSelector(employeeSelectors.getEmployeeDict)[item.employeeId ?? '']?.name;
  // A product states its count in the description, so the suffix is given 1 to avoid showing it
  // twice: three bottles read '3 items' there. The price before discounts appears only when it is
  // higher: 20 before and 15 now shows both, while 20 and 20 shows one.
  return (
    <CheckoutCartItem
      qaType="cart-row"
      actionLabel={__('Edit %{orderItemName}', { orderItemName: name })}
      onAction={onEdit}
    >
      <Content
        color={resolveTileColor(item.color)}
        suffix={
          <Suffix
            font="body-s-regular"
            quantity={type === 'PRODUCT' ? 1 : quantity}
            price={<Suffix.Price font="body-s-semibold" price={totalPrice} />}
            discountedPrice={
              compareAmounts(before, totalPrice) > 0 && (
                <Suffix.DiscountedPrice font="body-xs-regular" price={before} />
              )
            }
          />
        }
        actions={
          onRemove && (
            <Content.Actions>
              <Button {...Content.Actions.itemDefaultProps} size="s" icon={TrashIcon} onAction={onRemove}>
                {__('Remove %{name}', { name })}
              </Button>
            </Content.Actions>
          )
        }
      >
        <Content.Label font="body-s-semibold">{name}</Content.Label>
        <Content.Description
          font="body-xs-regular"
          items={[item.customerName ?? '', ...describeItem(item, employeeName)].filter(Boolean)}
        />
        {discountName && (
          <Content.Tags>
            <Tag variant="accent">{discountName}</Tag>
          </Content.Tags>
        )}
      </Content>
    </CheckoutCartItem>
  );
}
