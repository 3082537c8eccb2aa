/*
 * Asks before a drop takes one service out of a multi-service appointment or a bundle. Both
 * dialogs share one modal and differ only in title and warning; the caller decides which applies
 * and supplies the line that describes the drop.
 */
import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, p__ } from '#src/calendar/texts.ts';

interface SplitProps {
  /** Whose service it is, and where it goes. */
  drop: string;
  /**
   * May return a promise, as the engine's `finishDrag` does; `toActionHandler` wraps it for the
   * modal.
   */
  onConfirm: () => unknown;
  onCancel: () => unknown;
}

/**
 * The modal's description is taken by the warning, so the drop itself is shown as its content. The
 * cancel button and closing the modal both run `onCancel`.
 */
const SplitModal = ({
  drop,
  onConfirm,
  onCancel,
  ...texts
}: SplitProps & { title: string; description: string }) => (
  <ConfirmationModal
    isOpen
    {...texts}
    confirmButtonText={p__('Split item', 'Split')}
    cancelButtonText={p__('Cancel and close modal', 'Cancel')}
    onConfirm={toActionHandler(onConfirm)}
    onCancel={toActionHandler(onCancel)}
    onClose={toActionHandler(onCancel)}
  >
    <Text>{drop}</Text>
  </ConfirmationModal>
);

export const SplitAppointmentModal = (props: SplitProps) => (
  <SplitModal
    {...props}
    title={__('Split appointment?')}
    description={__(
      'This service is part of multi-service appointment. Rescheduling this service to another day will create an appointment for this service.',
    )}
  />
);

export const SplitBundleModal = (props: SplitProps) => (
  <SplitModal
    {...props}
    title={__('Split bundle?')}
    description={__(
      'This service is part of a bundle. Rescheduling it to another day will split the bundle into individual services.',
    )}
  />
);
