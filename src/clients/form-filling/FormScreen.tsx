/*
 * Draws the full-screen frame that the form pages share, and what it contains while a form is
 * loading or can't be shown. FormScreen places the title, the back and close controls and the
 * buttons around its children. FormWaiting turns the error of a load into a skeleton, a refusal or
 * a retry, and FormScreenWaiting puts that inside the frame. None of them keeps state: callers
 * pass in the result of their load and render the real form once there is data.
 */
import type { ReactNode } from 'react';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';
import { EditorBackButton } from '#src/shared-ui/editor/EditorFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { sectionColumn } from './QuestionForm.tsx';

// On a phone each button takes the full width.
const sharedWidth = { flexWrap: 'wrap', '& > *': { flexGrow: 1 } } as const;

interface FormScreenProps {
  title: string;
  isOpen?: boolean;
  /** Without it the form can't be closed. */
  onClose?: () => unknown;
  /** One step back. */
  onBack?: () => unknown;
  headerAction?: ReactNode;
  /** The buttons that finish the task: beside the close button, or on a phone at the bottom. */
  buttons?: ReactNode;
  width?: 'narrow' | 'wide';
  children: ReactNode;
}

/** A form takes the whole screen. */
export function FormScreen({
  title,
  isOpen = true,
  onClose,
  onBack,
  headerAction,
  buttons,
  width = 'narrow',
  children,
}: FormScreenProps) {
  // The buttons are rendered in exactly one place, the header or the footer, so an action never
  // appears twice.
  const isPhone = useIsMobile();
  return (
    <FullScreenModal isOpen={isOpen} disableAnimations isKeyboardDismissDisabled width={width}>
      <FullScreenModal.Header
        title={title}
        prefix={onBack && <EditorBackButton onAction={onBack} />}
        suffix={
          <>
            {headerAction}
            {!isPhone && buttons && (
              <ButtonGroup size="l" wrap="nowrap">
                {buttons}
              </ButtonGroup>
            )}
          </>
        }
        onClose={onClose}
      />
      <FullScreenModal.Container>
        <div className={sectionColumn}>{children}</div>
      </FullScreenModal.Container>
      {isPhone && buttons && <FullScreenModal.Footer css={sharedWidth}>{buttons}</FullScreenModal.Footer>}
    </FullScreenModal>
  );
}

/**
 * Matches what is left of a loading hook's result once its data is taken out, so callers can
 * spread the rest into it.
 */
interface WaitingProps {
  error?: unknown;
  retry: () => unknown;
}

/** Shown while a form is loading, or if it couldn't be loaded. */
export function FormWaiting({ error, retry }: WaitingProps) {
  // No error means still loading. Callers must stop rendering this once they have data, or the
  // skeleton stays.
  if (!error)
    return (
      <div className={fieldColumn} aria-busy>
        <Skeleton width={200} height={28} />
        {[1, 2, 3].map((row) => (
          <Skeleton key={row} height={64} />
        ))}
      </div>
    );
  const refusal = refusalOf(error);
  // Has to come before the general check below, which would show a deleted form as a lack of
  // permission.
  if (refusal === 'gone')
    return (
      <EmptyState
        about="notFound"
        isWhole
        header={__('This form couldn’t be found')}
        description={__('It may have been deleted, or the link may be wrong.')}
      />
    );
  if (refusal)
    return (
      <EmptyState
        about="forbidden"
        isWhole
        header={__('You can’t see this')}
        description={__('Ask the owner to change your permissions.')}
      />
    );
  // Only an error that isn't a refusal gets a retry button.
  return <LoadFailure isWhole onRetry={retry} />;
}

/**
 * Callers that leave out isOpen get an open screen, because undefined falls back to the default of
 * FormScreen.
 */
export const FormScreenWaiting = ({
  error,
  retry,
  ...screen
}: WaitingProps & Pick<FormScreenProps, 'isOpen' | 'onClose'>) => (
  <FormScreen title={__('Form')} {...screen}>
    <FormWaiting error={error} retry={retry} />
  </FormScreen>
);
