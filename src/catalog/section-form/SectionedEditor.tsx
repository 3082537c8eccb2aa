/*
 * Shows the header of a full-screen editor with either a load failure or a placeholder below it,
 * so that the editor can be closed before its record has loaded.
 */
import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/catalog/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';

const { Header, Container } = Modal.FullScreen;

interface Frame {
  title: string;
  headerId?: string;
  onClose: () => void;
}

/** A full screen of steps before its record is there. */
export function EditorWaiting({
  title,
  headerId,
  onClose,
  error,
  onRetry,
  children,
}: Frame & { error?: unknown; onRetry: () => void; children?: ReactNode }) {
  // An error takes precedence over `children`. Without children, three skeletons 48, 48 and 120
  // high stand in; their index can be the key because the row never changes.
  return (
    <>
      <Header id={headerId} title={title} onClose={onClose} />
      <Container>
        {error ? (
          <LoadFailure isWhole error={error} onRetry={onRetry} />
        ) : (
          <Flex direction="vertical" gap="400" aria-busy>
            {children ?? [48, 48, 120].map((height, row) => <Skeleton key={row} height={height} />)}
          </Flex>
        )}
      </Container>
    </>
  );
}
