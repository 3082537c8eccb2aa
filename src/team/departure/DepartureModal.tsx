/*
 * Asks for confirmation before people are archived or stop taking bookings. One read brings the
 * locations, appointments and data connections of those who leave, and a second one brings their
 * dependents, given the replacements chosen so far. The body then shows a load failure, a
 * placeholder, a message about missing access, or the choices and notes. The replacements live in
 * a store that the pickers write to and this modal reads and empties. Confirming needs a
 * replacement for each location to fill and hands them all to the caller's `onConfirm`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { reportPath } from '#src/reports/paths.ts';
import { readDependents } from '#src/shared-ui/dependents/dependents.ts';
import { DependentsList } from '#src/shared-ui/dependents/DependentsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { DependentType } from '#src/shared-ui/wire.ts';
import { __, n__, p__ } from '#src/team/texts.ts';
import { ReassignAppointmentsSection } from './ReassignAppointmentsSection.tsx';
import { useReassignAppointmentsStore } from './reassignAppointmentsStore.ts';
import { useDeparture } from './useDeparture.ts';

/**
 * Decides the wording of the access message, and whether transferred calls and data connections
 * are mentioned.
 */
type DepartureEntryPoint = 'disable-calendar-bookings' | 'archive';

const LocationsAccessMessage = ({ entryPoint }: { entryPoint: DepartureEntryPoint }) => (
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

/** A report of a person's appointments in the next year. */
function buildUpcomingAppointmentsReportUrl(employeeId: string, today: Temporal.PlainDate) {
  // The range runs from today to the same date next year, for example from 2026-03-10 to
  // 2027-03-10.
  const query = new URLSearchParams({
    'report-employee-id': employeeId,
    'report-date-from': today.toString(),
    'report-date-to': today.add({ years: 1 }).toString(),
    'report-shortcut': 'custom',
  });
  return `${reportPath('appointments')}?${query}`;
}

const useUpcomingAppointmentsReportUrl = (employeeId: string) =>
  buildUpcomingAppointmentsReportUrl(employeeId, useToday());

/**
 * The zero minimum lets the column become narrower than its content, so a long name cannot push it
 * wider than the modal.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

interface DepartureModalProps {
  entryPoint: DepartureEntryPoint;
  /**
   * The ids are joined with commas for the read and for the pickers, and split again there, so an
   * id must not contain a comma.
   */
  employeeIds: readonly string[];
  title: string;
  /** The question to ask if there are no obstacles. */
  question: ReactNode;
  confirmText: string;
  /** Called with the chosen replacement for each location. */
  onConfirm: (replacements: Readonly<Record<string, string>>) => Promise<unknown>;
  onClose: () => void;
  qaType?: string;
}

/** Asks before people stop taking bookings, once it is certain that no appointment will be lost. */
export function DepartureModal({
  entryPoint,
  employeeIds,
  title,
  question,
  confirmText,
  onConfirm,
  onClose,
  qaType,
}: DepartureModalProps) {
  const { data, error, retry, reload } = useDeparture(employeeIds);
  const people = useSelector(employeeSelectors.getEmployeeDict);
  // People who are not in the store yield an empty array, which `flatMap` drops, so the header
  // shows no gap or "undefined" for them.
  const names = employeeIds.flatMap((id) => people[id]?.name ?? []);
  const [showsErrors, setShowsErrors] = useState(false);
  const [isSending, setSending] = useState(false);
  const { selectedLocationAssignments: replacements, reset } = useReassignAppointmentsStore();
  // The replacements are part of the query because what depends on these people can change with
  // each choice.
  const dependents = useNewestRead(
    { kind: 'employees' as const, ids: employeeIds, replacements },
    readDependents,
  );
  // Dependents of other types are filtered out of the list below. Transferred calls count only
  // when somebody is archived.
  const shown: readonly DependentType[] =
    entryPoint === 'archive'
      ? ['OVERLAPPING_APPOINTMENTS', 'TRANSFERRED_CALLS']
      : ['OVERLAPPING_APPOINTMENTS'];
  // The store outlives this component, so choices from an earlier opening would still be there
  // without a reset. It is emptied on mounting and again on unmounting. `reset` keeps its
  // identity, so later renders don't run the effect again and wipe the current choices.
  useEffect(() => {
    reset();
    return reset;
  }, [reset]);

  async function confirm() {
    // A location without a choice stops here and turns on the error marks. With Richmond and
    // Hackney to fill and only Richmond chosen, Hackney is found and nothing is sent. If no
    // location needs filling, `some` is false and the request goes ahead.
    if (data?.locationsToFill.some(({ id }) => !replacements[id])) return setShowsErrors(true);
    // Disables the pickers, so the choices can't change while the request runs.
    setSending(true);
    // In the meantime somebody may have booked, or changed the team.
    await onConfirm(replacements).catch(reload);
    // Also reached after a failed request, because the `catch` above turns the rejection into a
    // reload. Otherwise the pickers would stay disabled.
    setSending(false);
  }

  // The order of these checks matters: a failed read may have no data either, so testing for data
  // first would leave the placeholder up in place of the error and its retry.
  function content() {
    if (error) return <LoadFailure error={error} onRetry={retry} />;
    if (dependents.error) return <LoadFailure error={dependents.error} onRetry={dependents.retry} />;
    if (!data || !dependents.lastData)
      return (
        <div className={column} aria-busy>
          <Skeleton width="100%" height={42} />
          <Skeleton width="70%" height={21} />
        </div>
      );
    // Replaces the whole body, and the footer drops its confirm button on the same flag, so
    // closing is all that remains.
    if (data.isOutOfReach) return <LocationsAccessMessage entryPoint={entryPoint} />;
    // The pickers take the place of the question and are not added to it. The notes on staying
    // appointments and dependents follow in both cases.
    return (
      <div className={column}>
        {data.locationsToFill.length > 0 ? (
          <ReassignAppointmentsSection
            employeeId={employeeIds.join()}
            locations={data.locationsToFill}
            isLoading={isSending}
            showsErrors={showsErrors}
          />
        ) : (
          <Text font="body-s-regular" qaType="confirm-copy">
            {question}
          </Text>
        )}
        {data.stayingCount > 0 && <StayingAppointments count={data.stayingCount} employeeIds={employeeIds} />}
        <DependentsList dependents={dependents.lastData.filter(({ type }) => shown.includes(type))} />
        {entryPoint === 'archive' &&
          data.dataConnections.map((name) => (
            <Callout
              key={name}
              variant="warning"
              title={name}
              description={__(
                'They know the password for this data connection, so the password will stop working. Generate a new one under Reports.',
              )}
            />
          ))}
        <Text font="body-s-regular" color="neutralFaded" qaType="archive-team-member-marketing-note">
          {__('Clients will no longer be able to choose them when booking online.')}
        </Text>
      </div>
    );
  }

  // The confirm button stays disabled until both reads have given data, so nobody can confirm
  // before seeing the consequences.
  return (
    <Modal isOpen mobileHeight="hug" title={title} onClose={onClose} qaType={qaType}>
      <Modal.Header description={names.join(comma())} />
      <Modal.Body>
        <Modal.Body.Section>{content()}</Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ borderColor: 'transparent' }}>
        <Modal.Footer.Content>
          <Button variant="secondary" qaType="close-button" onAction={onClose}>
            {data?.isOutOfReach ? __('Close') : p__('Cancel and close modal', 'Cancel')}
          </Button>
          {!data?.isOutOfReach && (
            <Button
              variant="destructive"
              qaType="archive-button"
              isDisabled={!data || !dependents.lastData}
              onAction={confirm}
            >
              {confirmText}
            </Button>
          )}
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The report takes a single employee id, so the link appears for one person only. For several
 * people the callout shows just their total.
 */
function StayingAppointments({ count, employeeIds }: { count: number; employeeIds: readonly string[] }) {
  // The hook below has to run on every render, so an empty list falls back to an empty id. Its url
  // is never shown, since the link requires exactly one id.
  const [employeeId = ''] = employeeIds;
  const url = useUpcomingAppointmentsReportUrl(employeeId);
  // The link also depends on the report's page being registered.
  const hasReport = employeeIds.length === 1 && moduleRegistry.hasPage(url);
  return (
    <Callout
      variant="neutral"
      qaType="archive-team-member-upcoming-appointment-note"
      title={n__('%{count} upcoming appointment', '%{count} upcoming appointments', count)}
      description={__('They’ll stay on the calendar, in a separate column, until you move or cancel them.')}
      suffix={hasReport && <LinkButton linkTo={url}>{__('View')}</LinkButton>}
    />
  );
}
