import type { DateTimeValue } from '#src/core/dates/temporal.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatDateWithPattern } from '#src/localisation/dates/formatDateWithPattern.ts';
import { LegacyBox } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';

export const DateBadge = ({ date }: { date: DateTimeValue }) => (
  <LegacyBox flex="column" alignItems="center">
    <Text font="header-xs-semibold" color="neutral">
      {formatDateWithPattern(date, 'DD')}
    </Text>
    <Text font="body-s-regular" color="neutral">
      {formatDateWithPattern(date, 'MMM')}
    </Text>
  </LegacyBox>
);
