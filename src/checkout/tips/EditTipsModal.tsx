/*
 * Edits who receives the tip of an order and how much each person gets. Total and shares sit in
 * one state object, because a change to either has to update the other in the same step. Typing a
 * new total, adding or removing a person splits the total evenly, while typing a single share
 * leaves the other shares alone and recomputes the total. Saving rounds the shares, passes them
 * through `join` and writes what comes back, and the dialog closes only after a successful write.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { MoneyField } from '#src/checkout/new-sale/MoneyField.tsx';
import { useJoinWithOrder } from '#src/checkout/new-sale/useJoinWithOrder.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useTeamToday } from '#src/checkout/shared/useTeamToday.ts';
import { __ } from '#src/checkout/texts.ts';
import { TIP_TYPES } from '#src/checkout/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { useSetTipAmount } from './orderTips.ts';

const list = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const line = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) 104px auto',
  alignItems: 'center',
  gap: '100',
  tablet: { gridTemplateColumns: 'minmax(0, 1fr) 140px auto' },
});
const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

interface Share {
  employeeId: string;
  /** As typed. */
  amount: string;
}

function EditTips({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { places } = useOrderMoney();
  const { formatPrice } = usePriceFormatter();
  const { executeSetTipAmounts } = useSetTipAmount();
  const everybody = useSelector(employeeSelectors.getEmployeeDict);
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const team = useTeamToday(order.locationId);

  // Turns typed text into a rounded amount. Empty or unreadable text counts as 0, so a half-typed
  // number does not spread NaN into the sums.
  const read = (typed: string) => roundAmount(Number(typed) || 0, places);
  // Each share is rounded before the addition, just as `save` rounds it, so the total shown is the
  // sum of what gets stored.
  const sumOf = (all: readonly Share[]) => read(addAmounts(...all.map(({ amount }) => read(amount))));
  // Tips of other channels are left out of the dialog. A tip without an employee is put down to
  // the current employee, or to an empty id if there is none.
  const sharesIn = ({ tips }: Pick<CheckoutOrder, 'tips'>): Share[] =>
    tips
      .filter(({ channel }) => channel === TIP_TYPES.SALE)
      .map(({ amount, employeeId }) => ({ amount: read(amount), employeeId: employeeId ?? me?.id ?? '' }));
  // Read once on opening, so that total and shares start from the same list and a later `order`
  // prop does not replace what is being edited.
  const [opened] = useState(() => sharesIn(order));
  // There is always at least one row: an order without such tips starts with an empty one for the
  // current employee, and the remove button is disabled on the last row.
  const [{ total, shares }, setSplit] = useState({
    total: sumOf(opened),
    shares: opened.length ? opened : [{ amount: '', employeeId: me?.id ?? '' }],
  });

  // The total always equals the sum of the shares: changing one updates the other.
  function splitEvenly(typedTotal: string, between: readonly Share[]) {
    // Equal weights make an even split: 9 between three people is 3 each. 10 between three does
    // not divide in 2 places, so somebody has to get 3.34 for the shares to add up to the total.
    const amounts = shareOut(
      read(typedTotal),
      between.map(() => '1'),
      places,
    );
    // The total keeps the text as typed, since rounding it here would rewrite the field under the
    // cursor. The `!` relies on `shareOut` giving one amount for each weight.
    setSplit({
      total: typedTotal,
      shares: between.map((share, index) => ({ ...share, amount: amounts[index]! })),
    });
  }
  function change(index: number, changes: Partial<Share>) {
    // `with` returns a copy, so the array held in state is not mutated. The index has to be that
    // of an existing row.
    const next = shares.with(index, { ...shares[index]!, ...changes });
    // With shares of 3 and 3, typing 5 into the first gives a total of 8, and the second stays at
    // 3. Changing only the person also passes through here and leaves the amounts as they are.
    setSplit({ total: sumOf(next), shares: next });
  }
  // Leaving the field only tidies its text, and must not undo an uneven split.
  const changeTotal = (typed: string) =>
    read(typed) === read(total) ? setSplit({ total: typed, shares }) : splitEvenly(typed, shares);

  // `toValues` reduces an order to the same kind of list that is edited here, so the tips of an
  // order and the wanted ones can be handled in one shape.
  const join = useJoinWithOrder<Share[]>({
    order,
    toValues: sharesIn,
    failed: __('Failed to apply the tip'),
    isWhole: () => true,
    // An empty list joins to an empty string, which is falsy and so is worded as no tip.
    describe: (_, value) => ({
      label: __('Tips'),
      words:
        (value as Share[])
          .map(({ employeeId, amount }) => `${everybody[employeeId]?.name} ${formatPrice({ price: amount })}`)
          .join(comma()) || __('No tip'),
    }),
  });

  // Takes the shares as an argument because Remove tip calls it with an empty list. Removing thus
  // follows the same path as saving an edited split.
  async function save(wanted: readonly Share[]) {
    // Rows left empty or at 0 are dropped, so saving nothing but empty rows has the same effect as
    // Remove tip.
    const mine = wanted
      .map((share) => ({ ...share, amount: read(share.amount) }))
      .filter(({ amount }) => Number(amount) > 0);
    // A falsy result from `join` ends the save with the dialog still open. An empty list is
    // truthy, so taking all tips away still reaches the write.
    const tips = await join(mine);
    if (tips && (await executeSetTipAmounts({ orderId: order.id, tips }))) closeModal();
  }

  // People without a row yet. Both the row menus and the add button draw on this list, so somebody
  // who already has a share is not offered for a second one.
  const others = team.filter(({ id }) => !shares.some(({ employeeId }) => employeeId === id));
  return (
    <CheckoutDialog
      title={__('Edit tips')}
      description={__('Choose who gets the tip. The shares always add up to the total.')}
      submitLabel={__('Save')}
      onSubmit={() => save(shares)}
      onClose={closeModal}
      aside={
        <Button variant="secondary" size="l" onAction={() => save([])}>
          {__('Remove tip')}
        </Button>
      }
    >
      <MoneyField label={__('Total tip')} value={total} onChange={changeTotal} />
      <div className={list}>
        {shares.map(({ employeeId, amount }, index) => {
          // Looked up among all employees, not in `team`, because the holder of an existing tip
          // need not be in today's list.
          const name = everybody[employeeId]?.name ?? '';
          // Rows are keyed by index, so choosing another person keeps the inputs of the row
          // mounted. The row's own person is put back into the menu, since `others` leaves out
          // everybody with a share, and the merged list is sorted again by name.
          return (
            <div key={index} className={line}>
              <TeamMemberSelect
                label={__('Team member %{number}', { number: index + 1 })}
                isLabelHidden
                people={[{ id: employeeId, name }, ...others].toSorted((a, b) =>
                  a.name.localeCompare(b.name),
                )}
                value={employeeId}
                onChange={(id) => change(index, { employeeId: id })}
              />
              <MoneyField
                label={__('Tip for %{name}', { name })}
                isLabelHidden
                value={amount}
                onChange={(typed) => change(index, { amount: typed })}
              />
              <Button
                variant="tertiary"
                icon={TrashIcon}
                isLabelHidden
                isDisabled={shares.length === 1}
                onAction={() => splitEvenly(total, shares.toSpliced(index, 1))}
              >
                {__('Remove %{name}', { name })}
              </Button>
            </div>
          );
        })}
        <div className={chips}>
          <Chip
            icon={PlusIcon}
            iconPosition="left"
            isDisabled={!others.length}
            onAction={() => splitEvenly(total, [...shares, { employeeId: others[0]!.id, amount: '' }])}
          >
            {__('Add team member')}
          </Chip>
          {shares.length > 1 && <Chip onAction={() => splitEvenly(total, shares)}>{__('Split evenly')}</Chip>}
        </div>
      </div>
    </CheckoutDialog>
  );
}

export const EditTipsModal = createModalRoute(EditTips, 'edit-tips');
