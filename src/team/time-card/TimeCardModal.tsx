/*
 * Opens a time card in a modal for the employee and location named in the address. It loads that
 * person's timesheet for today and provides it to the same `TimeCard` that is used elsewhere. When
 * the timesheet is opened from the card, the modal closes first, with a redirect.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { TimesheetProvider } from '#src/team/timesheets/TimesheetProvider.tsx';
import { TimeCard } from './TimeCard.tsx';
import { useTodaysTimesheet } from './useTodaysTimesheet.ts';

/** The time card of any team member that the person may see. */
function TimeCardView({ match, closeModal }: RoutedModalProps) {
  const { employeeId = '', locationId = '' } = match.params;
  // The member may not be in the store. The header then simply has no name, and the timesheet is
  // loaded all the same.
  const member = useSelector(employeeSelectors.getEmployeeDict)[employeeId];
  // Here null counts as a failure with a retry, whereas `OwnTimesheet` shows nothing: a modal that
  // was opened on purpose shouldn't stay empty.
  const { data, error, retry } = useTodaysTimesheet({ employeeId, locationIds: [locationId] });
  return (
    <Modal isOpen mobileHeight="hug" qaType="time-card-modal" title={__('Time card')} onClose={closeModal}>
      <Modal.Header description={error ? undefined : member?.name} />
      <Modal.Body>
        <Modal.Body.Section>
          {data ? (
            <TimesheetProvider timesheetData={data} locationId={locationId}>
              <TimeCard onDrawerOpen={() => closeModal({ redirect: true })} />
            </TimesheetProvider>
          ) : error || data === null ? (
            <LoadFailure error={error} onRetry={retry} />
          ) : (
            <Skeleton width="100%" height={132} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * These names have to match the ones that `TimeCardView` reads from `match.params`.
 */
export const TimeCardModal = createModalRoute(
  TimeCardView,
  TIMESHEET_MODAL_PATHS.TIME_CARD,
  'employeeId',
  'locationId',
);
