/*
 * Renders the placeholders for a timesheet list that has nothing to show. A table holds the texts
 * for each case, and one component turns the chosen case into an EmptyState. The placeholders
 * about missing members share a hint on enabling timesheets and a button that leads to the team
 * page.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';

/**
 * A function, so that the text is looked up when a placeholder renders and not once when the
 * module loads.
 */
const enableFirst = () => __('To add your first timesheet, enable timesheets for your team members');
const viewTeam = () => navigateTo(TEAM_PATHS.ROOT);

const TIMESHEET_LIST_EMPTY_STATES = {
  noTimesheets: {
    about: 'calendar',
    title: () => __('No timesheets'),
    description: () => __('You have no existing timesheets for this time period'),
    button: () => __('Add timesheet'),
  },
  noResults: {
    about: 'notFound',
    title: () => __('No results found'),
    description: () => __('Try adjusting your search criteria'),
    button: undefined,
  },
  noMembers: {
    about: 'people',
    title: () => __('No team members'),
    description: enableFirst,
    button: () => __('View team members'),
  },
} as const;

interface TimesheetListEmptyStateProps {
  variant: keyof typeof TIMESHEET_LIST_EMPTY_STATES;
  onAction?: () => unknown;
}

export function TimesheetListEmptyState({ variant, onAction }: TimesheetListEmptyStateProps) {
  const { about, title, description, button } = TIMESHEET_LIST_EMPTY_STATES[variant];
  // The button needs both a label and a handler. The noResults case has no label, so it shows no
  // button even if onAction is passed, and noTimesheets without onAction shows only its texts.
  return (
    <EmptyState
      about={about}
      header={title()}
      description={description()}
      action={button && onAction && { text: button(), onAction }}
    />
  );
}

export const NoTimesheetMembersYet = () => (
  <TimesheetListEmptyState variant="noMembers" onAction={viewTeam} />
);

/** Asks the person to choose a team member. The short form has only the text. */
export const NoTimesheetMembers = ({ isShort }: { isShort?: boolean }) => (
  <EmptyState
    isWhole
    about="people"
    header={__('No team members found')}
    description={!isShort && enableFirst()}
    action={!isShort && { text: __('View team members'), onAction: viewTeam }}
  />
);
