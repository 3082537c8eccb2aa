/*
 * Draws the filters for the team list: the status and, if there is a choice, the locations. It
 * keeps no state of its own. Values come from the surrounding form, and each choice goes straight
 * back through `setFieldValue`, so the drawer decides when they take effect.
 */
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { TEAM_STATUSES } from '#src/settings/shared/teamListFilterAndSort.ts';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { __ } from '#src/team/texts.ts';
import { LocationChecklist } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { getStatusOptions, type StaffFilters } from './staffListFilters.tsx';

interface TeamMemberStatusFilterProps {
  value: string;
  onChange: (status: string) => void;
}

/**
 * Active is the neutral state of this filter, not an empty value. So the badge shows "1" only for
 * another status, and clearing sets the status back to active.
 */
const TeamMemberStatusFilter = ({ value, onChange }: TeamMemberStatusFilterProps) => (
  <FiltersAccordionItem
    isFirstElement
    label={__('Status')}
    icon={ListBulletIcon}
    qaType="status-filter"
    badgeContent={value && value !== TEAM_STATUSES.ACTIVE ? '1' : undefined}
    onClearAction={() => onChange(TEAM_STATUSES.ACTIVE)}
  >
    <Menu>
      {getStatusOptions().map((option) => (
        <Menu.Item
          key={option.value}
          size="l"
          qaType={`status-${option.value}`}
          label={option.label}
          isSelected={option.value === value}
          onAction={() => onChange(option.value)}
        />
      ))}
    </Menu>
  </FiltersAccordionItem>
);

/** The contents of the filter drawer. Nothing changes until "Apply" is pressed. */
export default function StaffFilterDrawer({
  form: { values, setFieldValue },
}: {
  /**
   * Owned by the drawer around it; this component only reads the values and sets single fields.
   */
  form: FormState<StaffFilters>;
}) {
  // Needed just for its length: with one location or none, there is nothing to choose, and the
  // section is left out. The checklist gets only the chosen ids and no list of options.
  const locations = useSelector(locationSelectors.getExistingLocationList);
  return (
    <FiltersDrawer.Section>
      <TeamMemberStatusFilter
        value={values.status}
        onChange={(status) => void setFieldValue('status', status)}
      />
      {locations.length > 1 && (
        <FiltersAccordionItem
          label={__('Locations')}
          icon={StorefrontIcon}
          qaType="locations-filter"
          badgeContent={values.locationIds.length}
          onClearAction={() => void setFieldValue('locationIds', [])}
        >
          <LocationChecklist
            label={__('Locations')}
            isLabelHidden
            value={values.locationIds}
            onChange={(ids) => void setFieldValue('locationIds', ids)}
          />
        </FiltersAccordionItem>
      )}
    </FiltersDrawer.Section>
  );
}
