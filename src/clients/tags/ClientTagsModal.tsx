/*
 * Makes the client tags dialog available as a modal route. The opener supplies the initial ids and
 * the confirm callback, while the route's `closeModal` closes the dialog.
 */
import { __ } from '#src/clients/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TagsDialog, type TagsDialogProps } from './TagsDialog.tsx';

type Props = Pick<TagsDialogProps, 'initialIds' | 'onConfirm'>;

const EditTags = ({ initialIds, onConfirm, closeModal }: Props & RoutedModalProps) => (
  <TagsDialog
    isAssigning
    title={__('Client tags')}
    confirmText={__('Done')}
    onClose={() => closeModal()}
    initialIds={initialIds}
    onConfirm={onConfirm}
  />
);

export const ClientTagsModal = createModalRoute<Props>(EditTags, 'client-tags');
