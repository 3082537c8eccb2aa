/*
 * Lists the user's own timesheets in one workspace and reveals more on request. The card loads two
 * things, the timesheets and the workspace's time settings, and `content` turns their combined
 * state into a failure, a skeleton, an empty state or the list. `TimesheetList` then formats each
 * row with the workspace's time zone and time format.
 */
import { useState } from 'react';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import type { WorkspaceCardProps } from '#src/accounts/user-account/accountPages.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { buildTimesheetDrawerPath } from '#src/team/timesheets/timesheetPath.ts';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import { isOnShift } from '#src/team/timesheets/Timesheet.ts';
import { workingTimeOf } from '#src/team/timesheets/timesheetMoments.ts';
import { type TimesheetDetails, useOwnTimesheets } from '#src/team/timesheets/timesheetRecords.ts';
import {
  dayOf,
  describeClocked,
  describeDay,
  TimesheetStatusBadge,
} from '#src/team/timesheets/timesheetTexts.tsx';
import { type TimesheetWorkspace, useTimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';
import { useNow } from '#src/core/hooks/useNow.ts';

/**
 * The list starts with 5 rows and grows by 20 with each press: 5, 25, 45.
 */
const FIRST = 5;
const MORE = 20;
const MINUTE = 60_000;

interface ListProps {
  timesheets: readonly TimesheetDetails[];
  workspace: TimesheetWorkspace;
}

function TimesheetList({ timesheets, workspace: { timeZone, timeFormat } }: ListProps) {
  // A minute's interval is passed only if one of the listed timesheets is on shift; finished ones
  // don't need a running clock.
  const now = useNow(timesheets.some(isOnShift) ? MINUTE : null);
  return (
    <ul>
      {timesheets.map((timesheet) => {
        // `now` goes in because a shift that is still open has no end to count to. Without a
        // result the row shows a dash.
        const time = workingTimeOf(timesheet, timeZone, now);
        return (
          <ListItem
            as="li"
            key={timesheet.timesheetId}
            variant="lower"
            qaType="own-timesheet"
            linkTo={buildTimesheetDrawerPath(timesheet)}
          >
            <ListItem.Content>
              <ListItem.Content.Label label={describeDay(dayOf(timesheet))} />
              <ListItem.Content.Description description={describeClocked(timesheet, timeFormat)} />
            </ListItem.Content>
            <ListItem.Suffix
              rightSection={
                <>
                  <TimesheetStatusBadge {...timesheet} />
                  <Text font="body-s-semibold">{time ? formatTimesheetDuration(time.worked) : '–'}</Text>
                </>
              }
            />
          </ListItem>
        );
      })}
    </ul>
  );
}

/** A person's own timesheets in a workspace, newest first, shown among their settings for it. */
export default function OwnTimesheetsCard({ workspace, isOtherWorkspace }: WorkspaceCardProps) {
  // The id is passed on only for another workspace; otherwise both hooks below get undefined.
  const providerId = isOtherWorkspace ? workspace.providerId : undefined;
  const [shown, setShown] = useState(FIRST);
  // Requests one more than is shown, to find out whether there are more.
  const { timesheetList, error, isLoading, retry } = useOwnTimesheets(shown + 1, providerId);
  const clock = useTimesheetWorkspace(providerId);
  // Can hold one timesheet more than may be shown, so the rows have to be cut to `shown` before
  // rendering.
  const all = timesheetList?.timesheetsByUserAccountId;
  // A failure to load timesheets counts only while there are none to show, so a failed “Show more”
  // leaves the rows in place. A failure of the workspace settings always counts, since the rows
  // are formatted with them.
  const failure = (all ? undefined : error) ?? clock.error;

  // The failure is checked first: after an error `all` can still be undefined, and the skeleton
  // would otherwise stay for good.
  function content() {
    // Retries both loads, whichever of them failed.
    if (failure) return <LoadFailure error={failure} onRetry={() => Promise.all([retry(), clock.retry()])} />;
    // The list's own `isLoading` isn't checked here, so rows already there don't turn into a
    // skeleton while more are loading; the button shows that instead.
    if (!all || clock.isLoading)
      return (
        <div aria-busy>
          <Text.Skeleton width={160} />
          {[0, 1].map((index) => (
            <Skeleton key={index} height={160} css={{ marginBlockStart: '150' }} />
          ))}
        </div>
      );
    if (!all.length)
      return (
        <EmptyState
          about="calendar"
          header={__('No timesheets')}
          description={__('Your hours will appear here once you’ve clocked in.')}
        />
      );
    // With 5 shown, 6 are requested. If 6 come back, 5 are listed and the button appears; if 5 or
    // fewer come back, there is nothing more and no button.
    return (
      <>
        <TimesheetList timesheets={all.slice(0, shown)} workspace={clock} />
        {all.length > shown && (
          <Button
            variant="secondary"
            isPending={isLoading}
            css={{ alignSelf: 'flex-start' }}
            onAction={() => setShown(shown + MORE)}
          >
            {__('Show more')}
          </Button>
        )}
      </>
    );
  }

  return (
    <AccountTitledCard title={__('Timesheets')} subtitle={__('The hours you’ve worked here.')}>
      {content()}
    </AccountTitledCard>
  );
}
