import { useSelector } from 'react-redux';
import { LocationPicture } from '#src/shared-ui/location-avatar/LocationPicture.tsx';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { ListNumberedIcon } from '#src/design-icons/ListNumberedIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { ChoiceList } from '#src/design-system/choices/ChoiceList.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TEAM_STATUSES } from '#src/settings/shared/teamListFilterAndSort.ts';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { __ } from '#src/team/texts.ts';
import { getStatusOptions, type StaffFilters } from './staffListFilters.tsx';

interface TeamMemberStatusFilterProps {
  value: string;
  onChange: (status: string) => void;
}

const TeamMemberStatusFilter = ({ value, onChange }: TeamMemberStatusFilterProps) => (
  <FiltersAccordionItem
    isFirstElement
    label={__('Status')}
    icon={ListNumberedIcon}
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
  form: FormState<StaffFilters>;
}) {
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
          <ChoiceList
            name="team-locations"
            label={__('Locations')}
            isLabelHidden
            value={values.locationIds}
            onChange={(ids: string[]) => void setFieldValue('locationIds', ids)}
          >
            {locations.map((location) => (
              <ChoiceList.Item key={location.id} value={location.id} noBorder>
                <ListItem.Prefix leftSection={<LocationPicture locationId={location.id} />} />
                <ListItem.Content>
                  <Text font="body-s-medium">{teamNameOf(location)}</Text>
                  {location.address && (
                    <Text font="body-xs-regular" color="neutralFaded" lineLimit={1}>
                      {location.address}
                    </Text>
                  )}
                </ListItem.Content>
              </ChoiceList.Item>
            ))}
          </ChoiceList>
        </FiltersAccordionItem>
      )}
    </FiltersDrawer.Section>
  );
}
