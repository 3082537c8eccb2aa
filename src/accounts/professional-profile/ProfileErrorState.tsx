/*
 * Shows a general failure message with a button to try again, either in place or as the body of a
 * modal.
 */
import { __ } from '#src/accounts/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ModalFixedStructure } from '#src/design-system/modal/ModalFixedStructure.tsx';

interface ProfileErrorStateProps {
  handleTryAgain: () => unknown;
}

/**
 * The wrapper calls `handleTryAgain` without arguments, so nothing from the button reaches a retry
 * function as a parameter.
 */
export const ProfileErrorState = ({ handleTryAgain }: ProfileErrorStateProps) => (
  <EmptyState
    about="failed"
    isWhole
    header={__('Something went wrong')}
    pictureName={__('Illustration')}
    action={{ text: __('Try again'), onAction: () => handleTryAgain() }}
  />
);

/**
 * The top padding of a quarter of the viewport's height moves the message down from the modal's
 * upper edge.
 */
export const ProfileErrorModalBody = (props: ProfileErrorStateProps) => (
  <ModalFixedStructure>
    <div className={css({ paddingBlockStart: '[25dvh]' })}>
      <ProfileErrorState {...props} />
    </div>
  </ModalFixedStructure>
);
