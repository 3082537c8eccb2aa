/*
 * Lets the person tick groups of duplicate clients, with a "Select all" box above the rows. The
 * ticked ids live in the surrounding form under GROUPS and not in this component, so the form must
 * hold SmartMergeValues. Every change, from a single row or from "Select all", goes through
 * choose, which writes the whole new list of ids to the form. The button at the end of a row opens
 * the group at its own address and leaves the ticks alone.
 */
import { useSelector } from 'react-redux';
import { clientMergeGroupPath } from '#src/clients/paths.ts';
import { ClientLine } from '#src/clients/shared/ClientLine.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { CustomerMergeGroup } from './mergeModels.ts';

const Fields = FormBinding.of<SmartMergeValues>();

export interface SmartMergeValues {
  GROUPS: readonly string[];
}

const line = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '200',
});

function GroupRow({
  group,
  ...box
}: {
  group: CustomerMergeGroup;
  isChecked: boolean;
  onChange: () => void;
}) {
  // The parent client has to be in the store along with the group, since the label and the client
  // line use it without a check.
  const parent = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerV2(state, group.parentCustomer),
  )!;
  // On mobile the button hides its label, so the number of duplicates moves into the client line
  // instead.
  const isMobile = useIsMobile();
  const duplicates = n__('%{count} duplicate', '%{count} duplicates', group.customers.length);
  return (
    <div className={line} data-qa="merge-group" data-group-id={group.id}>
      <CheckboxRow {...box} name="GROUPS" label={clientName(parent)}>
        <ClientLine client={parent} detail={isMobile ? duplicates : undefined} />
      </CheckboxRow>
      <Button
        variant="tertiary"
        icon={ChevronRightIcon}
        iconPosition="right"
        isLabelHidden={isMobile}
        onAction={() => navigateTo(clientMergeGroupPath(group.id))}
      >
        {duplicates}
      </Button>
    </div>
  );
}

interface MergeGroupsChecklistProps {
  customerMergeGroups: readonly CustomerMergeGroup[];
  /**
   * Called when the list becomes fully ticked or stops being so, not on every tick.
   */
  onSelectAllChange?: (isAllSelected: boolean) => void;
}

/** The field "GROUPS". Only the rows in view are in the page. */
export function MergeGroupsChecklist({
  customerMergeGroups: groups,
  onSelectAllChange,
}: MergeGroupsChecklistProps) {
  const { values, setFieldValue } = Fields.useFormContext();
  const ticked = new Set(values.GROUPS);
  // Comparing the sizes is enough as long as every ticked id belongs to one of the groups. An
  // empty list of groups counts as fully ticked, since 0 equals 0.
  const isAll = ticked.size === groups.length;

  function choose(ids: readonly string[]) {
    void setFieldValue('GROUPS', ids);
    // isAll still describes the state before this change. With 3 groups all ticked, removing one
    // gives 2 ids: false differs from true, so the callback gets false. Going on from 2 to 1
    // compares false with false and calls nothing.
    if ((ids.length === groups.length) !== isAll) onSelectAllChange?.(!isAll);
  }
  // Both branches build a new array, so the form's current value isn't changed in place.
  const toggle = (id: string) =>
    choose(ticked.has(id) ? values.GROUPS.filter((other) => other !== id) : [...values.GROUPS, id]);

  return (
    <div>
      <CheckboxRow
        label={__('Select all')}
        isChecked={isAll}
        isIndeterminate={!isAll && ticked.size > 0}
        onChange={() => choose(isAll ? [] : groups.map(({ id }) => id))}
      >
        <Text font="body-s-semibold">{__('Select all')}</Text>
      </CheckboxRow>
      <WindowedRows rows={groups} rowHeight={56} mostDrawn={50} keyOf={({ id }) => id}>
        {(group) => (
          <GroupRow group={group} isChecked={ticked.has(group.id)} onChange={() => toggle(group.id)} />
        )}
      </WindowedRows>
    </div>
  );
}
