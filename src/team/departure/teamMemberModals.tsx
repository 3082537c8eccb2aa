/*
 * Defines the two routed modals that archive or delete the team members returned by
 * `useNamedEmployees`. Archiving goes through the departure modal, which collects replacements
 * first and passes them to the request made here. Deleting only asks a question and then sends the
 * ids. Both report the outcome of the request with a message, and on success call a callback that
 * closes the modal by default.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { archiveTeamMembers, deleteTeamMembers } from '#src/team/data/teamCommands.ts';
import { TEAM_MEMBER_MODALS } from '#src/team/paths.ts';
import { __, n__, p__ } from '#src/team/texts.ts';
import { leaveTeamModal, useNamedEmployees } from '#src/team/actions/teamModalUrls.ts';
import { DepartureModal } from './DepartureModal.tsx';

interface ArchiveProps {
  /** Called instead of closing the modal. */
  onArchived?: () => void;
}

/**
 * Serves both as the default after success and as the action for closing. A caller who passes
 * `onArchived` replaces only the first, so cancelling still leaves the modal's route.
 */
const closeArchive = () => leaveTeamModal(TEAM_MEMBER_MODALS.ARCHIVE);
const closeDelete = () => leaveTeamModal(TEAM_MEMBER_MODALS.DELETE);

/**
 * Supplies the texts and the request, and leaves the checks to the departure modal.
 */
function ArchiveTeamMember({ onArchived = closeArchive }: RoutedModalProps & ArchiveProps) {
  const employeeIds = useNamedEmployees();
  const count = employeeIds.length;
  // A rejected request is not caught here. It has to reach the departure modal, whose `catch`
  // loads the facts again while the modal stays open. `onArchived` runs only after success.
  return (
    <DepartureModal
      entryPoint="archive"
      qaType="archive-team-member-modal"
      employeeIds={employeeIds}
      title={n__('Archive team member', 'Archive team members', count)}
      question={
        count === 1
          ? __(
              'Are you sure you want to archive this team member? Archived team members may be viewed by adjusting your filter settings, and may be restored at any time.',
            )
          : __(
              'Are you sure you want to archive %{employeesCount} team members? Archived team members may be viewed by adjusting your filter settings, and may be restored at any time.',
              { employeesCount: count },
            )
      }
      confirmText={__('Archive')}
      onConfirm={(replacements) =>
        withOutcome(archiveTeamMembers({ employeeIds, replacements, isConfirmed: true }), {
          done: n__('Team member archived', 'Team members archived', count),
          failed: __('The team member couldn’t be archived. Please try again.'),
        }).then(() => onArchived())
      }
      onClose={closeArchive}
    />
  );
}

interface DeleteProps {
  /** Called instead of closing the modal. */
  onDeleted?: () => void;
}

/**
 * Unlike archiving, this reads nothing before it asks and sends no replacements.
 */
function DeleteTeamMember({ onDeleted = closeDelete }: RoutedModalProps & DeleteProps) {
  const employeeIds = useNamedEmployees();
  const people = useSelector(employeeSelectors.getEmployeeDict);
  // One person gets a text without a number, and any other count is put into the plural text, so 3
  // reads "delete 3 team members".
  const count = employeeIds.length;
  // The empty second handler keeps a failed request from becoming an unhandled rejection, as its
  // message comes from `withOutcome`, and the modal stays open for another try. Since both
  // handlers belong to the same `then`, an error thrown by `onDeleted` is not swallowed.
  const remove = () =>
    withOutcome(deleteTeamMembers(employeeIds), {
      done: n__('Team member deleted', 'Team members deleted', count),
      failed: __('The team member couldn’t be deleted. Please try again.'),
    }).then(
      () => onDeleted(),
      () => {},
    );
  // The header leaves out people who are not in the store, so it may list fewer names than the
  // count in the question.
  return (
    <Modal
      isOpen
      mobileHeight="hug"
      qaType="delete-team-member-modal"
      title={n__('Delete team member', 'Delete team members', count)}
      onClose={closeDelete}
    >
      <Modal.Header description={employeeIds.flatMap((id) => people[id]?.name ?? []).join(comma())} />
      <Modal.Body>
        <Modal.Body.Section css={{ display: 'grid', gap: '300' }}>
          <Text font="body-s-regular" qaType="confirm-copy">
            {count === 1
              ? __(
                  'Are you sure you want to permanently delete this team member? This action cannot be undone.',
                )
              : __(
                  'Are you sure you want to permanently delete %{employeesCount} team members? This action cannot be undone.',
                  { employeesCount: count },
                )}
          </Text>
          <Text
            font="body-s-regular"
            color="neutralFaded"
            qaType="delete-team-member-upcoming-appointment-note"
          >
            {__('Their name will stay on past appointments, sales and reviews.')}
          </Text>
          <Text font="body-s-regular" color="neutralFaded" qaType="delete-team-member-marketing-note">
            {__('Clients will no longer be able to choose them when booking online.')}
          </Text>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ borderColor: 'transparent' }}>
        <Modal.Footer.Content>
          <Button variant="secondary" qaType="close-button" onAction={closeDelete}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
          <Button variant="destructive" qaType="delete-button" onAction={remove}>
            {__('Delete')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The key must be the one that `closeArchive` leaves, or else closing would act on another modal's
 * route. The type argument lets the place that renders this route pass `onArchived`.
 */
export const ArchiveTeamMemberModal = createModalRoute<ArchiveProps>(
  ArchiveTeamMember,
  TEAM_MEMBER_MODALS.ARCHIVE,
);
/**
 * Has to match the key in `closeDelete` for the same reason.
 */
export const DeleteTeamMemberModal = createModalRoute<DeleteProps>(
  DeleteTeamMember,
  TEAM_MEMBER_MODALS.DELETE,
);
