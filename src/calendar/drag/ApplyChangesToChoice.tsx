/*
 * Offers a choice between one employee or resource and all of them. The exported components look
 * up the name, in Redux for an employee and in the resources store for a resource, and hand
 * finished labels to a shared radio list. The selected value lives with the caller, which passes
 * it in and hears of changes through `onChange`.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/calendar/texts.ts';
import { resourcesStore } from '#src/catalog/shared/resourcesStore.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';

// Asks whether a change to a shared blocked time applies to one person or to everybody.

interface Choice {
  /** The id of that person or resource, or "all". */
  applyChangesTo: string;
  onChange: (applyChangesTo: string) => void;
}

/**
 * The first option carries the id itself as its value and the second the word "all", so `onChange`
 * reports one of these two.
 */
const ApplyChangesTo = ({
  applyChangesTo,
  onChange,
  id,
  one,
  all,
}: Choice & Record<'id' | 'one' | 'all', string>) => (
  <ChoiceListRadio
    name="applyChangesTo"
    label={__('Apply changes to')}
    isLabelHidden
    value={applyChangesTo}
    onChange={onChange}
  >
    <ChoiceListRadio.Item value={id} label={one} />
    <ChoiceListRadio.Item value="all" label={all} />
  </ChoiceListRadio>
);

export function ApplyChangesToEmployeeChoice({ employeeId, ...choice }: Choice & { employeeId: string }) {
  // An id that isn't in the dictionary gives an empty name, and the choice still renders.
  const employeeName = useSelector(employeeSelectors.getEmployeeDict)[employeeId]?.name ?? '';
  const one = __('For %{employeeName} only', { employeeName });
  return <ApplyChangesTo {...choice} id={employeeId} one={one} all={__('For all team members')} />;
}

export function ApplyChangesToResourceChoice({ resourceId, ...choice }: Choice & { resourceId: string }) {
  // Selects the name, not the whole dictionary, so a change to another resource leaves the
  // selected value equal.
  const resourceName = resourcesStore(({ resourcesDict }) => resourcesDict[resourceId]?.name ?? '');
  const one = __('For %{resourceName} only', { resourceName });
  return <ApplyChangesTo {...choice} id={resourceId} one={one} all={__('All resources')} />;
}
