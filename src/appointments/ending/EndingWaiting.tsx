/*
 * Draws the dialog that stands in for an ending dialog until its data is there: placeholders
 * first, or an error with a way forward. The caller hands in the placeholders as children; once
 * failure is set, a callout takes their place and a footer appears.
 */
import type { ReactNode } from 'react';
import { modalFields } from '#src/appointments/actions/FormModal.tsx';
import { __ } from '#src/appointments/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';

const pair = css({ display: 'grid', gap: '100' });

export const NoShowModalSkeleton = () => (
  <>
    <div className={pair}>
      <Skeleton height={40} />
      <Skeleton height={20} width="60%" />
    </div>
    <Skeleton height={24} />
    <Skeleton height={40} />
  </>
);

/**
 * Builds on the no-show placeholders, so a change to those changes this one too.
 */
export const CancelAppointmentModalSkeleton = () => (
  <>
    <NoShowModalSkeleton />
    <Skeleton height={72} />
  </>
);

interface WaitingProps {
  title: string;
  description?: ReactNode;
  /** Why there is nothing to show. */
  failure?: string;
  /** What to do about the failure, if trying again doesn't help. */
  nextStep?: ReactNode;
  /**
   * Reached only through the Retry button, which is rendered when failure is set and nextStep is
   * null or undefined.
   */
  onRetry: () => unknown;
  onClose: () => void;
  /**
   * The placeholders. They are dropped once there is a failure, and aria-busy turns false at the
   * same time.
   */
  children: ReactNode;
}

/** Shown while the dialog's data is loading. */
export const EndingWaiting = ({
  title,
  description,
  failure,
  nextStep,
  onRetry,
  onClose,
  children,
}: WaitingProps) => (
  <Modal isOpen title={title} mobileHeight="hug" onClose={() => onClose()}>
    <Modal.Header description={description} />
    <Modal.Body>
      <Modal.Body.Section>
        <div className={modalFields} aria-busy={!failure}>
          {failure ? <Callout variant="error" role="alert" description={failure} /> : children}
        </div>
      </Modal.Body.Section>
    </Modal.Body>
    {failure && (
      <Modal.Footer>
        {nextStep ?? (
          <Button variant="secondary" onAction={onRetry}>
            {__('Retry')}
          </Button>
        )}
      </Modal.Footer>
    )}
  </Modal>
);
