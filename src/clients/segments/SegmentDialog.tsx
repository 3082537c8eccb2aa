/*
 * Opens one modal for creating, duplicating or editing a segment, and picks the form by the
 * action. The form sits behind the permission gate, and the modal's close uses the same closeModal
 * the form receives.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { __ } from '#src/clients/texts.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SEGMENTS_ACCESS } from './segmentBadges.ts';
import {
  CreateSegmentForm,
  DuplicateSegmentForm,
  EditSegmentForm,
  type EditSegmentFormProps,
} from './segmentForms.tsx';

const FORMS = { create: CreateSegmentForm, duplicate: DuplicateSegmentForm, edit: EditSegmentForm };

export interface SegmentDialogProps extends EditSegmentFormProps {
  action: keyof typeof FORMS;
}

/**
 * Refuses to close on a press outside the modal.
 */
const never = () => false;

export default function SegmentDialog({ action, ...form }: SegmentDialogProps) {
  // The form is keyed by segment id, so moving to another segment mounts a new form instead of
  // keeping the old one's state.
  const Form = FORMS[action];
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="full"
      title={__('Client segment')}
      isTitleHidden
      disableAnimations
      shouldCloseOnInteractOutside={never}
      onClose={form.closeModal}
    >
      <Modal.Header />
      <PermissionGate {...SEGMENTS_ACCESS} withPlaceholder>
        <Form key={form.segmentId} {...form} />
      </PermissionGate>
    </Modal>
  );
}
