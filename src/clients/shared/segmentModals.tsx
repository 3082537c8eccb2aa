/*
 * Makes three routed modals around one segment dialog that loads on demand. viewOf fixes the
 * action, the route supplies the segment's id, and the host's other props pass through.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { SegmentDialogProps } from '#src/clients/segments/SegmentDialog.tsx';

const SegmentDialog = loadableWithRetry(() => import('#src/clients/segments/SegmentDialog.tsx'));

type Host = Pick<SegmentDialogProps, 'sizeField' | 'onSuccess'>;
type EditHost = Host & Pick<SegmentDialogProps, 'onCustomize'> & { isOnSegmentsPage?: boolean };

/**
 * Called once per modal as the module loads. Calling it during a render would make a new component
 * type each time, and React would remount the dialog and lose its state.
 */
const viewOf = (action: SegmentDialogProps['action']) =>
  function SegmentModal({ match, closeModal, isOnSegmentsPage, ...host }: EditHost & RoutedModalProps) {
    // The create route names no segmentId, hence the fallback below.
    return (
      <SegmentDialog
        {...host}
        action={action}
        segmentId={match.params.segmentId ?? ''}
        withClientSegmentsLink={action === 'edit' && !isOnSegmentsPage}
        closeModal={() => closeModal()}
      />
    );
  };

export const BaseCreateSegmentModal = createModalRoute<Host>(viewOf('create'), 'create');
export const BaseDuplicateSegmentModal = createModalRoute<Host>(
  viewOf('duplicate'),
  'duplicate',
  'segmentId',
);
export const BaseEditSegmentModal = createModalRoute<EditHost>(viewOf('edit'), 'edit', 'segmentId');
