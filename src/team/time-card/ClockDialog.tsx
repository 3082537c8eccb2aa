import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { sleep } from '#src/core/browser/timers.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useNamedEmployees } from '#src/team/actions/teamModalUrls.ts';
import { __, p__ } from '#src/team/texts.ts';
import { isClockedOut, isOnShift, type Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { TimesheetProvider, useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { getTimesheetSuccessAnimation, SUCCESS_SHOWN, SuccessAnimation } from './SuccessAnimation.tsx';
import { describeClockFailure } from './useClock.ts';
import { useTodaysTimesheet } from './useTodaysTimesheet.ts';

interface ClockDialogProps {
  qaType: string;
  title: string;
  /** Hides the title if the question is enough. */
  isTitleHidden?: (timesheet: Timesheet) => boolean;
  /** The location in the address; without it, wherever the person is at work. */
  locationId?: string;
  /** Back to the page below. */
  onClose: () => void;
  /** Rendered with the timesheet of a shift that hasn't ended. */
  children: (timesheet: Timesheet) => ReactNode;
}

/** Asks about the timesheet that the address names: one's own, or that of the team member in the query. */
export function ClockDialog({ locationId, isTitleHidden, children, ...dialog }: ClockDialogProps) {
  const own = useSelector(employeeSelectors.getCurrentEmployee);
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const employeeId = useNamedEmployees()[0] ?? own?.id ?? '';
  const locationIds = locationId ? [locationId] : (team[employeeId]?.locations ?? []);
  const { data, error, retry } = useTodaysTimesheet({ employeeId, locationIds });
  const isRead = data !== undefined || Boolean(error);
  const isElsewhere =
    isRead &&
    locationId &&
    data?.locationId !== locationId &&
    team[employeeId] &&
    !team[employeeId].locations.includes(locationId);
  const close = useEffectEvent(dialog.onClose);
  useEffect(() => {
    if (isElsewhere) close();
  }, [isElsewhere]);
  // The person doesn't work at the location in the address, nor are they still clocked in there.
  if (isElsewhere) return null;
  return (
    <Modal isOpen mobileHeight="hug" isTitleHidden={Boolean(data && isTitleHidden?.(data))} {...dialog}>
      <Modal.Header />
      {data ? (
        <TimesheetProvider timesheetData={data} locationId={data.locationId}>
          <WhileOnShift onClose={dialog.onClose}>{children}</WhileOnShift>
        </TimesheetProvider>
      ) : (
        <Modal.Body>
          <Modal.Body.Section>
            {error || data === null ? (
              <LoadFailure error={error} onRetry={retry} />
            ) : (
              <Skeleton width="100%" height={72} />
            )}
          </Modal.Body.Section>
        </Modal.Body>
      )}
    </Modal>
  );
}

/** Another device may have been faster, and an address may be old. */
function WhileOnShift({ onClose, children }: Pick<ClockDialogProps, 'onClose' | 'children'>) {
  const context = useTimesheet();
  const { timesheet } = context;
  if (!timesheet) return null;
  if (isOnShift(timesheet) || getTimesheetSuccessAnimation(context)) return children(timesheet);
  return (
    <ClockQuestion onClose={onClose}>
      <Text font="body-m-regular">
        {isClockedOut(timesheet) ? __('This shift is already over.') : __('This shift hasn’t started yet.')}
      </Text>
    </ClockQuestion>
  );
}

/** Runs the dialog's action, shows briefly that it is done, and closes. If it fails, the dialog shows the error. */
export function useClockAnswer(onClose: () => void) {
  const [failure, setFailure] = useState<string>();

  async function answer(action: Promise<unknown>, failed: string) {
    setFailure(undefined);
    try {
      await action;
    } catch (error) {
      setFailure(describeClockFailure(error, failed));
      return;
    }
    await sleep(SUCCESS_SHOWN);
    onClose();
  }
  return { failure, answer };
}

export interface ClockQuestionProps {
  /** True while waiting for the device's position. */
  isLocating?: boolean;
  failure?: string;
  onClose: () => void;
  /** Beside "Cancel". */
  action?: ReactNode;
  children: ReactNode;
}

export function ClockQuestion({ isLocating, failure, onClose, action, children }: ClockQuestionProps) {
  if (getTimesheetSuccessAnimation(useTimesheet()))
    return (
      <Modal.Body>
        <Modal.Body.Section>
          <SuccessAnimation />
        </Modal.Body.Section>
      </Modal.Body>
    );
  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          {children}
          {isLocating && (
            <Text as="output" color="neutralFaded" css={{ display: 'block', marginBlockStart: '200' }}>
              {__('Finding your location…')}
            </Text>
          )}
          {failure && <Banner variant="error" description={failure} css={{ marginBlockStart: '200' }} />}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ borderColor: 'transparent' }}>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={onClose}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
          {action}
        </Modal.Footer.Content>
      </Modal.Footer>
    </>
  );
}
