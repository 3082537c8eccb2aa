import { formatDate } from '#src/core/dates/formatDate.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { TIMESHEET_DRAWER_PATH } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import type { PayRunItem } from './payRuns.ts';

/** Names the shifts that nobody has ended, because a pay run can only pay for finished ones. */
export const ForgottenClockOuts = ({ items }: { items: readonly PayRunItem[] }) =>
  items.flatMap(({ employeeName: name, locationId, openTimesheets }) =>
    openTimesheets.map(({ timesheetId, date }) => (
      <Callout
        key={timesheetId}
        variant="warning"
        description={__(
          '%{name} didn’t clock out on %{day}. Enter when the shift ended to include its hours.',
          {
            name,
            day: formatDate(date, { format: 'weekday-short-date', showYear: 'auto' }),
          },
        )}
      >
        <Button
          variant="secondary"
          size="s"
          onAction={() => navigateTo(drawerUrl(TIMESHEET_DRAWER_PATH, { timesheetId, locationId }))}
        >
          {__('View timesheet')}
        </Button>
      </Callout>
    )),
  );
