/*
 * Lets the user decide who is paid, in a table with a checkbox per person, the amounts for the
 * selected kinds and the open total. The parent keeps the selection as a list of people left out,
 * and each change of a checkbox sends it a complete new list. Searching narrows just the visible
 * rows: the header checkbox, the count and the check before moving on still work with everybody.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { CellEventShield } from '#src/design-system/table/CellEventShield.tsx';
import { HeaderSelectionCheckbox } from '#src/design-system/table/selectionColumn.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { ToolbarSearchField } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame, type WizardStepFrameProps } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { __, n__ } from '#src/team/texts.ts';
import type { CompensationType } from '#src/team/wire.ts';
import { ForgottenClockOuts } from './ForgottenClockOuts.tsx';
import { amountOf, openTotalOf } from './payRunItems.ts';
import { NobodyFound, openPayOf } from './PayRunOverview.tsx';
import { PayRunPerson } from './PayRunPerson.tsx';
import type { PayRunItem } from './payRuns.ts';
import { compensationTypeLabels } from './payWords.ts';

/** The values that all steps after the first need. */
export interface PayRunStepProps {
  /**
   * Everyone who was loaded, including people with nothing to pay. Empty until data arrives.
   */
  items: readonly PayRunItem[];
  /** The people who will be paid. */
  chosen: readonly PayRunItem[];
  /**
   * The kinds of pay in this run. Open totals are worked out for these alone, so changing them can
   * change who is payable.
   */
  kinds: readonly CompensationType[];
  waiting: WizardStepFrameProps['waiting'];
}

/**
 * The child ignores the pointer so that a click lands on the wrapper. A disabled checkbox wouldn't
 * report the click itself, and no explanation would appear.
 */
const guard = css({ cursor: 'not-allowed', '& > *': { pointerEvents: 'none' } });

/** Explains why a person can't be selected. */
function ZeroToPayGuard({
  isCheckboxDisabled,
  children,
}: {
  isCheckboxDisabled: boolean;
  children: ReactNode;
}) {
  if (!isCheckboxDisabled) return children;
  const explain = () => toastService.addErrorToast(__('Zero to pay for this pay run'));
  return (
    <div role="presentation" className={guard} onClick={explain}>
      {children}
    </div>
  );
}

type Column = TableColumnDef<PayRunItem>;

interface SummaryStepProps extends PayRunStepProps {
  /** Chosen per person. */
  leftOut: readonly string[];
  /**
   * Takes the complete new list, not just the person who changed.
   */
  onChange: (leftOut: readonly string[]) => void;
}

export function SummaryStep({ items, chosen, kinds, waiting, leftOut, onChange }: SummaryStepProps) {
  const { money } = useBusinessFormats();
  const isMobile = useIsMobile();
  // Local to this step and separate from the search in the shared filters.
  const [search, setSearch] = useState('');
  const rows = useMemo(() => {
    const matches = matcherOf(search.trim());
    return items.filter(({ employeeName }) => matches(employeeName));
  }, [items, search]);
  const columns = useMemo((): Column[] => {
    const labels = compensationTypeLabels();
    // The same test the wizard uses for chosen, and the two must agree, or a ticked box could
    // stand for somebody who isn't paid. '0.01' passes, '0' and '-5' don't.
    const isPayable = (item: PayRunItem) => Number(openTotalOf(item, kinds)) > 0;
    // Switching somebody on removes their id from the exclusions, switching them off appends it.
    const toggle = (id: string, isOn: boolean) =>
      onChange(isOn ? leftOut.filter((one) => one !== id) : [...leftOut, id]);
    const payable = items.filter(isPayable);
    // The length check is needed because every is true for an empty list, which would tick the
    // header with nobody to pay. With A and B payable and B left out, this is false, and using the
    // header checkbox then clears the exclusions, so both are selected.
    const isAll = payable.length > 0 && payable.every(({ employeeId }) => !leftOut.includes(employeeId));
    return [
      {
        id: 'pay',
        type: 'selection',
        size: 44,
        maxSize: 44,
        // Acts on all payable people, even those the search hides.
        header: () => (
          <HeaderSelectionCheckbox
            label={__('Pay everyone')}
            isLabelHidden
            isChecked={isAll}
            isDisabled={!payable.length}
            onChange={() => onChange(isAll ? payable.map(({ employeeId }) => employeeId) : [])}
          />
        ),
        // Somebody who isn't payable is shown without a tick although their id may not be among
        // the exclusions. The guard around the disabled box gives the reason on a click.
        cell: ({ row: { original } }) => (
          <CellEventShield>
            <ZeroToPayGuard isCheckboxDisabled={!isPayable(original)}>
              <Checkbox
                label={__('Pay %{name}', { name: original.employeeName })}
                isLabelHidden
                isChecked={isPayable(original) && !leftOut.includes(original.employeeId)}
                isDisabled={!isPayable(original)}
                onChange={({ target }) => toggle(original.employeeId, target.checked)}
              />
            </ZeroToPayGuard>
          </CellEventShield>
        ),
      },
      {
        id: 'teamMember',
        header: __('Team member'),
        size: isMobile ? 150 : 200,
        cell: ({ row }) => <PayRunPerson item={row.original} size={isMobile ? 's' : 'm'} />,
      },
      ...(isMobile ? [] : kinds).map((type, index): Column => ({
        id: type,
        header: labels[type],
        size: 110,
        importance: 3 - index,
        alignment: 'end',
        // A kind that has been paid shows a word instead of its amount, and a missing entry is
        // shown as zero.
        cell: ({ row: { original } }) => {
          const amount = amountOf(original, type);
          return amount?.isPaid ? __('Paid') : money(amount?.total ?? '0');
        },
      })),
      {
        id: 'total',
        header: __('Total'),
        size: 110,
        alignment: 'end',
        // This is what is still open for the selected kinds, unlike the overview's total column,
        // which uses totalOf.
        cell: ({ row }) => <strong>{money(openTotalOf(row.original, kinds))}</strong>,
      },
    ];
  }, [items, kinds, leftOut, onChange, money, isMobile]);
  const table = useTableModel({ columns, data: rows, getRowId: ({ id }) => id });

  const { goToNext } = useWizardContext();
  // A total below zero is enough to go on, even with nobody chosen. Totals of 0 and -20 therefore
  // continue. With 0 and 30, and the second person unticked, the user is asked to select somebody.
  // With 0 and 0 the message is that there's no one to pay.
  function goOn() {
    const totals = items.map((item) => Number(openTotalOf(item, kinds)));
    const isForSomebody = chosen.length > 0 || totals.some((total) => total < 0);
    if (isForSomebody) goToNext();
    else if (totals.some((total) => total > 0))
      toastService.addErrorToast(__('Please select at least one team member'));
    else toastService.addErrorToast(__('There’s no one to pay.'));
  }

  // Forgotten clock-outs get the people only if wages are part of this run, otherwise an empty
  // list. Selecting a row opens the same drawer as in the overview, where the pay can be adjusted.
  return (
    <WizardStepFrame
      width="medium"
      title={__('Who do you want to pay?')}
      subtitle={__('Select a team member to see or adjust their pay.')}
      waiting={waiting}
      onSubmit={goOn}
      summary={
        <Text font="body-s-semibold">
          {n__('%{count} team member', '%{count} team members', chosen.length)}
        </Text>
      }
    >
      <ForgottenClockOuts items={kinds.includes('WAGES') ? items : []} />
      <ToolbarSearchField value={search} placeholder={__('Search by name')} onType={setSearch} />
      {rows.length ? (
        <Table
          aria-label={__('Team members')}
          table={table}
          rowHeight="l"
          onRowAction={({ original }) => openPayOf(original)}
        />
      ) : (
        <NobodyFound />
      )}
    </WizardStepFrame>
  );
}
