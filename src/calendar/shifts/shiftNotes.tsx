/*
 * Collects the notes that shift editors show around their fields, and the modal that takes an
 * editor's place while its data is loading or couldn't be loaded. Some notes contain links, marked
 * by an `a` in the translated text and filled in by a function given along with it. Where a link
 * leads to a page, the text falls back to plain words if the page isn't registered.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __, html__ } from '#src/calendar/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';

/** Renders the `a` of a text as a link if the page exists, otherwise as plain text. */
export const linkIfPage = (path: string) => ({
  a: (text: ReactNode) => (moduleRegistry.hasPage(path) ? <Link text={text} linkTo={path} /> : text),
});

export function NonBookableTeamMemberWarning({ employeeId }: { employeeId: string }) {
  const { employees } = usePermissions();
  // The advice to change the setting appears only with the employees permission. Even then its
  // link needs a registered page, so there are three outcomes: advice with a link, advice as plain
  // text, or just the first sentence.
  const description = employees
    ? html__(
        'This team member does not provide services. To change this setting, go to <a>edit team member</a>.',
        {},
        linkIfPage(fillPattern(TEAM_PATHS.EDIT, { employeeId })),
      )
    : __('This team member does not provide services.');
  return <Callout variant="warning" qaType="non-bookable-team-member-warning" description={description} />;
}

/**
 * The link runs the given action instead of leading to an address, so the caller decides how to
 * get to the repeating shifts.
 */
export const SingleDayEditNote = ({ rosterSetupAction }: { rosterSetupAction: () => void }) => (
  <Text font="body-xs-regular" color="neutralFaded">
    {html__(
      'You are editing this day’s shifts only. To set repeating shifts, go to <a>scheduled shifts</a>.',
      {},
      { a: (text) => <Link text={text} onAction={rosterSetupAction} /> },
    )}
  </Text>
);

export const ClosedPeriodsNote = () => (
  <Callout description={__('Team members will not be scheduled on business closed periods.')} />
);

/**
 * A closed location takes precedence over the text about standard opening hours. An empty name is
 * treated like a missing one. Each case is a complete sentence, so that translations can place the
 * name where their grammar needs it.
 */
export function onlineBookingOutsideHoursText(employeeName: string | undefined, isLocationClosed: boolean) {
  if (isLocationClosed) {
    return employeeName
      ? __('%{employeeName} will be available for online bookings while the location is closed.', {
          employeeName,
        })
      : __('Team member will be available for online bookings while the location is closed.');
  }
  return employeeName
    ? __('%{employeeName} will be available for online bookings outside of standard opening hours.', {
        employeeName,
      })
    : __('Team member will be available for online bookings outside of standard opening hours.');
}

/**
 * Subscribes to the whole dictionary, so a component using this renders again when the dictionary
 * is replaced, even if its own employee stayed the same. An id that the dictionary lacks gives
 * undefined.
 */
export const useEmployee = (employeeId: string) => useSelector(employeeSelectors.getEmployeeDict)[employeeId];

const ShiftRowSkeleton = () => <Skeleton height={40} width="100%" />;

interface EditorWaitingProps {
  title: string;
  /**
   * Any truthy value replaces the loading placeholder with the failure message.
   */
  error: unknown;
  onRetry: () => void;
  onClose: () => void;
}

/**
 * Retrying doesn't clear the error here. The caller has to reset it for the placeholder to return
 * during the new attempt. onClose is wrapped so that it gets no arguments from the modal.
 */
export const EditorWaiting = ({ title, error, onRetry, onClose }: EditorWaitingProps) => (
  <Modal isOpen title={title} onClose={() => onClose()}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section css={{ paddingBlockEnd: '400' }}>
        {error ? (
          <LoadFailure isWhole onRetry={onRetry} />
        ) : (
          <Flex direction="vertical" gap="150">
            <ShiftRowSkeleton />
            <ShiftRowSkeleton />
          </Flex>
        )}
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);
