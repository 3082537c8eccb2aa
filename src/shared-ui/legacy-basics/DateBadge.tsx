/*
 * Stacks the two-digit day of a date above its short month name, both centred, so that the fifth
 * of a month shows 05 on top.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { DateTimeValue } from '#src/core/dates/temporal.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatFixedDate } from '#src/localisation/dates/fixedPatterns.ts';
import { LegacyBox } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';

export const DateBadge = ({ date }: { date: DateTimeValue }) => (
  <LegacyBox flex="column" alignItems="center">
    <Text font="header-xs-semibold" color="neutral">
      {formatFixedDate(date, 'day-2-digit')}
    </Text>
    <Text font="body-s-regular" color="neutral">
      {formatDate(date, { format: 'month-short' })}
    </Text>
  </LegacyBox>
);
