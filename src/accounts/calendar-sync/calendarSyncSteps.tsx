/*
 * Describes the wizard's steps and the answers they share. The steps read one form through
 * useSyncAnswers, so an earlier answer decides what a later step offers: the calendar limits the
 * directions, and the direction limits the team members. The rules for this are exported next to
 * the steps, and useFinishSync applies offeredEmployees again when it builds the request.
 */
import { __ } from '#src/accounts/texts.ts';
import {
  SYNC_DIRECTIONS,
  type SyncDirection,
  type SyncedCalendarType,
} from '#src/accounts/calendar-sync/wire.ts';
import { isGoogleLoginAvailable } from '#src/core/phone/socialLogin.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TeamMembersField } from '#src/shared-ui/pickers/pickerFields.tsx';
import type { SyncableEmployee } from './calendarSyncService.ts';
import { ClientNamesField, DirectionField, ExternalUrlField } from './syncFields.tsx';

const Fields = FormBinding.of<SyncAnswers>();

/**
 * An empty text means that the question hasn't been answered yet.
 */
export interface SyncAnswers {
  calendarType: SyncedCalendarType | '';
  syncType: SyncDirection | '';
  externalUrl: string;
  showsClientNames: boolean;
  employeeIds: string[];
}

interface StepProps {
  employees: readonly SyncableEmployee[];
}

/**
 * Works only inside the wizard's form, whose context it reads.
 */
export const useSyncAnswers = () => Fields.useFormContext().values;

/**
 * Only an address that others subscribe to lets the person choose whether client names show.
 */
export const hasSyncDetails = ({ calendarType, syncType }: SyncAnswers) =>
  syncType === 'export' && calendarType !== 'google';

/**
 * Import and two-way sync both block time, so they need mayImport. With 'both', a team member
 * without it is left out; with 'export', everyone stays.
 */
export const offeredEmployees = (employees: StepProps['employees'], { syncType }: SyncAnswers) =>
  employees.filter(({ mayImport }) => mayImport || syncType === 'export');

const CalendarTypeStep = () => (
  <Fields.RadioMultipleField
    name="calendarType"
    label={__('Calendar')}
    isLabelHidden
    validate={formValidators.requiredText(__('Select a calendar'))}
    options={[
      {
        value: 'google',
        label: __('Google Calendar'),
        description: __('Connect your Google account.'),
        disabled: !isGoogleLoginAvailable(),
      },
      {
        value: 'custom',
        label: __('Other calendar'),
        description: __('Apple Calendar, Outlook, or any other app that supports calendar addresses.'),
      },
    ]}
  />
);

/**
 * One team member who may be imported for is enough to enable import here; the selection step then
 * narrows down the people. Two-way sync is offered for Google only, and the address field appears
 * only for an import from another calendar.
 */
export function SyncTypeStep({ employees }: StepProps) {
  const { calendarType, syncType } = useSyncAnswers();
  const isGoogle = calendarType === 'google';
  return (
    <>
      <DirectionField<SyncAnswers>
        name="syncType"
        isLabelHidden
        mayImport={employees.some((one) => one.mayImport)}
        directions={isGoogle ? SYNC_DIRECTIONS : ['export', 'import']}
      />
      {!isGoogle && syncType === 'import' && <ExternalUrlField />}
    </>
  );
}

export const SyncDetailsStep = () => hasSyncDetails(useSyncAnswers()) && <ClientNamesField />;

function EmployeeSelectionStep({ employees }: StepProps) {
  // Ids chosen before the direction changed may still be in the form. Validating against the
  // offered people means that such leftovers alone don't count as a choice.
  const offered = offeredEmployees(employees, useSyncAnswers());
  return (
    <TeamMembersField<SyncAnswers>
      name="employeeIds"
      label={__('Team members')}
      isLabelHidden
      validate={(ids: string[]) =>
        offered.some(({ id }) => ids.includes(id)) ? undefined : __('Select at least one team member')
      }
      people={offered
        .toSorted((a, b) => Number(b.isOwn) - Number(a.isOwn))
        .map(({ id, name, isOwn }) => ({ id, name: isOwn ? __('%{name} (you)', { name }) : name }))}
    />
  );
}

/**
 * Titles are functions, so they are translated when a step asks for them and not when the module
 * loads.
 */
export const CALENDAR_SYNC_STEPS = {
  setUp: [
    {
      id: 'calendar-type',
      url: 'calendar-type',
      component: CalendarTypeStep,
      title: () => __('Which calendar do you use?'),
    },
    {
      id: 'sync-type',
      url: 'sync-type',
      component: SyncTypeStep,
      title: () => __('How do you want to sync?'),
    },
  ],
  syncDetails: {
    id: 'sync-details',
    url: 'sync-details',
    component: SyncDetailsStep,
    title: () => __('What should the events show?'),
    subtitle: () => __('Events always show the service, time and location.'),
  },
  employeeSelection: {
    id: 'employee-selection',
    url: 'employee-selection',
    component: EmployeeSelectionStep,
    title: () => __('Whose calendars do you want to sync?'),
  },
};
