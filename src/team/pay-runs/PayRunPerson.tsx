/*
 * Shows a person as an avatar with a name and an optional second line. One component takes any
 * description, the other fills it with the name of the item's location, looked up by id in the
 * Redux store.
 */
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import type { PayRunItem } from './payRuns.ts';

/**
 * Grid and flex items don't shrink below their content by default. A minimum of 0 lets long names
 * end in an ellipsis.
 */
const lines = css({ display: 'grid', minWidth: '0' });

export function useLocationName(locationId: string) {
  const locations = useSelector(locationSelectors.getLocationList);
  const location = locations.find(({ id }) => id === locationId);
  // An id without a location gives no text, and PayRunPerson then leaves the second line out.
  return location ? teamNameOf(location) : '';
}

interface PayRunPersonProps {
  item: Pick<PayRunItem, 'employeeId' | 'employeeName'>;
  description?: string;
  size?: 's' | 'm';
}

/** A person in a list of payments. */
export const PayRunPerson = ({ item, description, size = 'm' }: PayRunPersonProps) => (
  <Flex alignItems="center" gap={size === 's' ? '100' : '150'} css={{ minWidth: '0' }}>
    <EmployeeAvatar aria-hidden employeeId={item.employeeId} size={size} withOutline={false} />
    <div className={lines}>
      <Text font="body-s-semibold" overflow="ellipsis">
        {item.employeeName}
      </Text>
      {description && (
        <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
          {description}
        </Text>
      )}
    </div>
  </Flex>
);

/**
 * This calls a hook, so render it as an element; don't call it as a plain function.
 */
export const PersonAtLocation = ({ item, size }: { item: PayRunItem; size?: 's' | 'm' }) => (
  <PayRunPerson item={item} size={size} description={useLocationName(item.locationId)} />
);
