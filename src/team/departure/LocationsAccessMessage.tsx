/*
 * Explains to somebody without access to all of a team member's locations why they can't go on,
 * worded for the action they came from.
 */
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';

/**
 * Every value but 'disable-calendar-bookings' gets the archive wording, so a third entry point
 * would need its own branch.
 */
export type DepartureEntryPoint = 'disable-calendar-bookings' | 'archive';

export const LocationsAccessMessage = ({ entryPoint }: { entryPoint: DepartureEntryPoint }) => (
  <Text>
    {entryPoint === 'disable-calendar-bookings'
      ? __(
          'To disable calendar bookings for this team member, you’ll need access to all the locations they’re assigned to. Please contact your workspace admin.',
        )
      : __(
          'To archive this team member, you’ll need access to all the locations they’re assigned to. Please contact your workspace admin.',
        )}
  </Text>
);
