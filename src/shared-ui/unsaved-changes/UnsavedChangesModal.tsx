import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DiscardQuestion } from './DiscardQuestion.tsx';

interface UnsavedChangesProps {
  description?: string;
  onDiscard: () => void;
}

const UnsavedChanges = ({ description, onDiscard, closeModal }: UnsavedChangesProps & RoutedModalProps) => (
  <DiscardQuestion isOpen description={description} onDiscard={onDiscard} onClose={() => closeModal()} />
);

/** For an editor that opens this question itself on closing. `UnsavedChangesPrompt` covers every way out. */
export const UnsavedChangesModal = createModalRoute<UnsavedChangesProps>(UnsavedChanges, 'unsaved-changes');
