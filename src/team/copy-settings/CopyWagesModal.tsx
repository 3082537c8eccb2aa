/*
 * Copies a colleague's wages and timesheet settings into a person's open form, using the shared
 * copy dialog. The preview reads the chosen colleague and shows the settings in words, with pay
 * and overtime rows just for hourly wages. Confirming reads that colleague again and hands the
 * wages to onCopy. Nothing is saved here: the form takes over the values, and the user still has
 * to save it.
 */
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  overtimePeriods,
  overtimeRateTypes,
  timesheetSettingModes,
  wageCompensationTypes,
} from '#src/team/data/wageLabels.ts';
import { readPerson } from '#src/team/form/readPerson.ts';
import { toWagesAndTimesheetsValues } from '#src/team/form/wageValues.ts';
import { __ } from '#src/team/texts.ts';
import type { WagesAndTimesheets } from '#src/team/wire.ts';
import { CopyTeamMemberSettings } from './CopyTeamMemberSettings.tsx';

interface CopyWagesProps {
  /** The person whose form is open; missing for a new one. */
  employeeId: string | undefined;
  employeeName: string;
  /**
   * Runs before the dialog closes. If it throws, the copy counts as failed, because it is part of
   * the same promise chain.
   */
  onCopy: (wages: WagesAndTimesheets) => void;
}

const { Item } = DescriptionList;

function Preview() {
  const { selectedTeamMemberId } = CopyTeamMemberSettings.useContext();
  // The chosen id is the input of the read, so the preview follows the choice made in the dialog.
  const { data, error, retry } = useNewestRead(selectedTeamMemberId, readPerson);
  const { money } = useBusinessFormats();
  // Data is checked before the error, so wages that are already there stay visible if a later read
  // fails. Without data, an error offers a retry and anything else shows the skeleton.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={160} />;
  const wages = toWagesAndTimesheetsValues(data.wagesAndTimesheets);
  // The rate and overtime rows depend on this, since an hourly rate says nothing about other kinds
  // of wage. Overtime also has to be switched on, and its last row shows either a multiplier as a
  // plain number or a rate as money.
  const isHourly = wages.compensationType === 'HOURLY';
  const modes = timesheetSettingModes();
  return (
    <DescriptionList>
      <Item title={__('Wage')} description={wageCompensationTypes()[wages.compensationType]} />
      {isHourly && <Item title={__('Pay per hour')} description={money(wages.hourlyRate)} />}
      {isHourly && wages.overtimePayEnabled && (
        <>
          <Item
            title={__('Calculate overtime')}
            description={overtimePeriods()[wages.overtimeCalculationType]}
          />
          <Item
            title={overtimeRateTypes()[wages.overtimeType]}
            description={
              wages.overtimeType === 'MULTIPLIER'
                ? formatNumber(Number(wages.overtimeMultiplier))
                : money(wages.overtimeRate)
            }
          />
        </>
      )}
      <Item title={__('Automatic clock-in')} description={modes[wages.autoClockIn]} />
      <Item title={__('Automatic clock-out')} description={modes[wages.autoClockOut]} />
      <Item title={__('Automatic breaks')} description={modes[wages.autoManageBreaks]} />
    </DescriptionList>
  );
}

/**
 * Reads the person again instead of using the preview's data, which has been converted to form
 * values; onCopy expects the wages as they come from the service.
 */
async function readWages(id: string) {
  const { wagesAndTimesheets } = await readPerson(id);
  // A person can be read without their wages being included. Throwing here stops the chain before
  // onCopy, so the form keeps its values and the failure message appears.
  if (!wagesAndTimesheets) throw new Error('Their wages are not to be seen.');
  return wagesAndTimesheets;
}

function CopyWages({ employeeId, employeeName, onCopy, closeModal }: CopyWagesProps & RoutedModalProps) {
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  // Leaves out the person being edited and anyone without timesheets enabled. For a new person
  // employeeId is undefined, which matches no id, so no one is left out on that ground.
  const offered = team.filter(
    ({ id, compensationAddons }) => id !== employeeId && compensationAddons?.timesheetsEnabled,
  );
  return (
    <CopyTeamMemberSettings
      teamMembersDict={Object.fromEntries(offered.map((member) => [member.id, member]))}
      onClose={closeModal}
      onApply={({ id }) =>
        withOutcome(readWages(id).then(onCopy), {
          done: __('Wages copied. Save the form to keep them.'),
          failed: __('The wages couldn’t be copied. Please try again.'),
        })
      }
    >
      <CopyTeamMemberSettings.List
        title={__('Select team member')}
        description={__('Choose which team member to copy wages from')}
      />
      <CopyTeamMemberSettings.Select
        title={__('Copy wages and timesheets to %{employeeName}', { employeeName })}
      >
        <Preview />
      </CopyTeamMemberSettings.Select>
    </CopyTeamMemberSettings>
  );
}

/**
 * The opener supplies onCopy along with the person's id and name, so the dialog itself doesn't
 * need to know about the form.
 */
export const CopyWagesModal = createModalRoute<CopyWagesProps>(CopyWages, 'copy-wages');
