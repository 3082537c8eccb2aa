/*
 * Shows what can be refunded as rows of checkboxes, and offers the choice between refunding items
 * and refunding an amount. The ticks live in the refund order context, so no state is held here:
 * the rows read their ticks from there and report changes back through its toggles. Ticks are kept
 * as one list for each row key, with an entry for each unit of an item and a single entry for a
 * service charge or the tips.
 */
import { __ } from '#src/checkout/texts.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { effectOf } from './refundEffects.ts';
import { REFUND_METHODS, type RefundKind } from './refundForm.ts';
import { ALL_ITEMS, chargeKey, sortRefundItems, TIPS, useRefundOrderContext } from './refundSelection.ts';
import { useMoneyText } from './useMoneyText.ts';

const list = recipe({
  base: {
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gap: '150',
    minWidth: '0',
    margin: '0',
    padding: '0',
    border: 'none',
  },
});
/**
 * Add-on services are indented, so that they stand apart from the other rows.
 */
const row = recipe({
  base: { display: 'flex', alignItems: 'flex-start', gap: '200' },
  variants: { isAddOn: { true: { paddingInlineStart: '400' } } },
});

interface RefundMethodControlProps {
  transactionId?: string;
  refundMethod: RefundKind;
  setRefundMethod: (kind: RefundKind) => void;
  /**
   * When false, only the choice for items is offered: a sale may have items to refund while no
   * money is left to give back.
   */
  hasRefundAmount: boolean;
  onAllItemsChange: (isChecked: boolean) => unknown;
}

export function RefundMethodControl({
  transactionId,
  refundMethod,
  setRefundMethod,
  hasRefundAmount,
  onAllItemsChange,
}: RefundMethodControlProps) {
  const { ITEM, AMOUNT, PAYMENT } = REFUND_METHODS;
  const hasRoom = useMediaQuery('(min-width: 544px)');
  // The refund of one payment leaves nothing to choose here, so the control disappears.
  if (transactionId || refundMethod === PAYMENT) return null;
  // Also unticks every row, so that coming back to the items starts with an empty selection.
  // Choosing the items doesn't touch the ticks.
  function chooseAmount() {
    setRefundMethod(AMOUNT);
    return onAllItemsChange(false);
  }
  return (
    <SegmentedControl
      aria-label={__('What to refund')}
      size={hasRoom ? 'l' : 'm'}
      fixedWidth="100%"
      itemsDistribution="evenly"
      qaType="refund-type-control"
    >
      <SegmentedControl.Item
        label={__('Refund item')}
        qaType="label-item"
        isSelected={refundMethod === ITEM}
        onAction={() => setRefundMethod(ITEM)}
      />
      {hasRefundAmount && (
        <SegmentedControl.Item
          label={__('Refund amount')}
          qaType="label-amount"
          isSelected={refundMethod === AMOUNT}
          onAction={chooseAmount}
        />
      )}
    </SegmentedControl>
  );
}

interface RowProps {
  id: string;
  name: string;
  description?: string;
  price: string;
  /**
   * Only `SERVICE_ADD_ON` makes a difference, for the indent.
   */
  type?: string;
  isChecked?: boolean;
  onChange: (isChecked: boolean) => unknown;
}

/**
 * One line with a checkbox and a price, shared by units, service charges and tips. An empty
 * description is passed on as undefined, and the change event is reduced to the new boolean, which
 * is all that the toggles take.
 */
const RefundItemCheckboxRow = ({ id, name, description, price, type, isChecked, onChange }: RowProps) => (
  <div className={row({ isAddOn: type === 'SERVICE_ADD_ON' })} data-qa="refund-row">
    <Checkbox
      id={id}
      isChecked={isChecked}
      label={name}
      description={description || undefined}
      css={{ flex: '1', minWidth: '0' }}
      onChange={({ target }) => onChange(target.checked)}
    />
    <Price noWrap price={price} css={{ paddingBlockStart: '25' }} />
  </div>
);

interface RefundItemCheckboxesProps extends Pick<RowProps, 'id' | 'name' | 'description' | 'type'> {
  /** The refund for one unit: three may have cost £20.00 together. */
  prices: readonly string[];
  /** What else the refund of each unit does. */
  effects: readonly (string | undefined)[];
  /**
   * One tick for each unit. Its length decides how many rows appear: `[true, false, false]` gives
   * three. `prices` and `effects` are read at the same index, so they have to follow the same
   * order of units.
   */
  valuesArray: readonly boolean[];
  onOrderItemChange: (isChecked: boolean, itemId: string, index: number) => unknown;
}

/**
 * Units are told apart by their position only, so the index serves as the key. The second unit of
 * item `a` gets the element id `a-1`, but the change is reported with the plain id `a` and the
 * index 1, because the ticks are stored by item id.
 */
export const RefundItemCheckboxes = ({
  id,
  prices,
  effects,
  valuesArray,
  onOrderItemChange,
  description,
  ...item
}: RefundItemCheckboxesProps) =>
  valuesArray.map((isChecked, index) => (
    <RefundItemCheckboxRow
      key={index}
      {...item}
      id={`${id}-${index}`}
      description={[description, effects[index]].filter(Boolean).join(DotCharacter)}
      price={prices[index]!}
      isChecked={isChecked}
      onChange={(isNow) => onOrderItemChange(isNow, id, index)}
    />
  ));

/**
 * Has to be rendered inside `RefundOrderContext`, and shows nothing while that holds no order. The
 * `error` is shown at the "All items" checkbox, since it concerns the selection as a whole.
 */
export function RefundItems({ error }: { error?: string }) {
  // Service charges and tips share `ticks` with the items, under `chargeKey(id)` and `TIPS`. The
  // row for tips only appears if `ticks` has an entry for them.
  const {
    order,
    ticks,
    toggleAllOrderItems,
    toggleOrderItemChange,
    toggleServiceChargeChange,
    toggleTipsChange,
  } = useRefundOrderContext();
  const money = useMoneyText();
  if (!order) return null;
  // The state of "All items" is derived and never stored. Ticks of `[true, false]` for one item
  // and `[true]` for another become `[true, false, true]`: some but not all, so the box is
  // indeterminate.
  const all = Object.values(ticks).flat();
  return (
    <fieldset className={list()} aria-label={__('Items to refund')}>
      <Checkbox
        id={ALL_ITEMS}
        label={__('All items')}
        error={error}
        isChecked={all.every(Boolean)}
        isIndeterminate={all.some(Boolean) && !all.every(Boolean)}
        onChange={({ target }) => toggleAllOrderItems(target.checked)}
      />
      <Divider />
      {sortRefundItems(order.items).map(({ id, name, description, type, units, returnsTo, cash }) => (
        <RefundItemCheckboxes
          key={id}
          id={id}
          name={name}
          description={description}
          type={type}
          prices={units.map(({ amount }) => amount)}
          effects={units.map((unit) => effectOf({ returnsTo, cash }, unit, money))}
          valuesArray={ticks[id] ?? []}
          onOrderItemChange={toggleOrderItemChange}
        />
      ))}
      {order.serviceCharges.map(({ id, name, amount }) => (
        <RefundItemCheckboxRow
          key={id}
          id={chargeKey(id)}
          name={name}
          description={__('Service charge')}
          price={amount}
          isChecked={ticks[chargeKey(id)]?.[0]}
          onChange={(isChecked) => toggleServiceChargeChange(isChecked, id)}
        />
      ))}
      {ticks[TIPS] && (
        <RefundItemCheckboxRow
          id={TIPS}
          name={__('Tips')}
          price={order.tips}
          isChecked={ticks[TIPS][0]}
          onChange={toggleTipsChange}
        />
      )}
    </fieldset>
  );
}
