/*
 * Puts today's timesheet of the current employee into a provider, around whatever children need
 * it. The outer component decides whether there is anything to load, and the inner one runs the
 * loading hook and picks what to show. Children are rendered only once there is a timesheet, so
 * they need no loading state of their own.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';
import { TimesheetProvider } from '#src/team/timesheets/TimesheetProvider.tsx';
import { keepsTimesheets } from './keepsTimesheets.ts';
import { useTodaysTimesheet } from './useTodaysTimesheet.ts';

interface OwnTimesheetProps {
  employeeId: string;
  locationIds: readonly string[];
  /** Its children can use the loaded timesheet. */
  children: ReactNode;
}

/**
 * Kept separate because a hook can't be called conditionally: for people without timesheets this
 * component isn't mounted, so nothing is requested.
 */
function LoadedTimesheet({ children, ...question }: OwnTimesheetProps) {
  const { data, error, retry } = useTodaysTimesheet(question);
  // Data is looked at before the error, so a card that has its data stays even if an error is set
  // as well.
  if (data)
    return (
      <TimesheetProvider timesheetData={data} locationId={data.locationId}>
        {children}
      </TimesheetProvider>
    );
  // Null is an answer, namely that there is no timesheet to show. Undefined means that the data is
  // still loading or has failed, which the next lines tell apart.
  if (data === null) return null;
  if (!error) return <Skeleton width="100%" height="100%" css={{ minHeight: '[108px]' }} />;
  return (
    <Flex alignItems="center" justifyContent="space-between" gap="150">
      <Text color="neutralFaded">{__('Your time card couldn’t be loaded.')}</Text>
      <Button variant="secondary" size="s" onAction={retry}>
        {__('Retry')}
      </Button>
    </Flex>
  );
}

/** Loads today's timesheet of the signed-in person. People who don't keep timesheets have no card. */
export function OwnTimesheet({ children }: { children: ReactNode }) {
  const employee = useSelector(employeeSelectors.getCurrentEmployee);
  if (!keepsTimesheets(employee)) return null;
  return (
    <LoadedTimesheet employeeId={employee.id} locationIds={employee.locations}>
      {children}
    </LoadedTimesheet>
  );
}
