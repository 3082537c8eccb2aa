/*
 * Draws the lines of an order that pair a label with a price. The tip rows look up employees in
 * the Redux store, build a translated label from their names and pass it to the general row, which
 * does the layout. Where no employee is found, the label falls back to a plain "Tip", so the
 * amount is still shown.
 */
import { useSelector } from 'react-redux';
import { __, p__ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { FontName } from '#src/design-system/text/textLook.ts';
import { type Amount, multiplyAmount } from '#src/localisation/money/money.ts';
import { comma } from '#src/localisation/texts/comma.ts';

const row = css({ display: 'flex', alignItems: 'baseline', justifyContent: 'space-between', gap: '200' });
/**
 * A flex item is by default at least as wide as its content, so without the zero a long unbroken
 * name would push the price out instead of being cut off.
 */
const words = css({ minWidth: '0' });
const STRUCK = { textDecoration: 'line-through' } as const;

interface OrderLineRowProps {
  name: string;
  description?: string;
  price: Amount;
  color?: 'neutral' | 'neutralFaded';
  font?: FontName;
  qaType?: string;
  isStrikethroughPrice?: boolean;
  /** Shown with a minus sign. */
  isDiscount?: boolean;
}

/**
 * A discount's price is multiplied by -1. A price of zero is passed on as it is, so it gets no
 * minus sign.
 */
export const OrderLineRow = ({
  name,
  description,
  price,
  color = 'neutralFaded',
  font = 'body-s-regular',
  qaType,
  isStrikethroughPrice,
  isDiscount,
}: OrderLineRowProps) => (
  <div className={row} data-qa={qaType}>
    <div className={words}>
      <Text color={color} font={font} overflow="ellipsis" preWrap>
        {name}
      </Text>
      {description && (
        <Text font="body-xs-regular" color="neutralFaded">
          {description}
        </Text>
      )}
    </div>
    <Price
      color={color}
      font={font}
      noWrap
      css={isStrikethroughPrice ? STRUCK : undefined}
      price={isDiscount && Number(price) ? multiplyAmount(price, -1) : price}
    />
  </div>
);

type Tips = readonly { employeeId: string | null }[];

/**
 * Filters the employee list, not the tips: names come in the list's order, and an employee with
 * two tips is named once.
 */
export const useTipEmployeesFirstNames = (tips: Tips) =>
  useSelector(employeeSelectors.getEmployeeList)
    .filter(({ id }) => tips.some(({ employeeId }) => employeeId === id))
    .map(({ firstName }) => firstName);

export function OrderTipsTotalRow({ tips, totalTipAmount }: { tips: Tips; totalTipAmount: Amount }) {
  const names = useTipEmployeesFirstNames(tips);
  // Two names read "Jack and Daniel"; three or more are joined with the separator from comma().
  const formattedEmployeesNames = names.join(names.length === 2 ? ` ${__('and')} ` : comma());
  const name = names.length
    ? p__('e.g. Tip for Jack, Tip for Jack and Daniel', 'Tip for %{formattedEmployeesNames}', {
        formattedEmployeesNames,
      })
    : __('Tip');
  return <OrderLineRow name={name} price={totalTipAmount} font="body-s-medium" color="neutral" />;
}

export function OrderTipRow({ amount, employeeId }: { amount: Amount; employeeId: string | null }) {
  const employeeName = useSelector(employeeSelectors.getEmployeeDict)[employeeId ?? '']?.name;
  return (
    <OrderLineRow
      name={employeeName ? p__('e.g. Tip to Jack', 'Tip to %{employeeName}', { employeeName }) : __('Tip')}
      price={amount}
    />
  );
}
