import type { ReactNode } from 'react';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { sectionColumn } from './QuestionForm.tsx';

// On a phone the buttons fill their lines.
const sharedWidth = { flexWrap: 'wrap', '& > *': { flexGrow: 1, tablet: { flexGrow: 0 } } } as const;

interface FormScreenProps {
  title: string;
  isOpen?: boolean;
  /** Without it there is no way out. */
  onClose?: () => unknown;
  headerAction?: ReactNode;
  footer?: ReactNode;
  width?: 'narrow' | 'wide';
  children: ReactNode;
}

/** A form takes the whole screen. */
export const FormScreen = ({
  title,
  isOpen = true,
  onClose,
  headerAction,
  footer,
  width = 'narrow',
  children,
}: FormScreenProps) => (
  <FullScreenModal isOpen={isOpen} disableAnimations isKeyboardDismissDisabled width={width}>
    <FullScreenModal.Header title={title} suffix={headerAction} onClose={onClose} />
    <FullScreenModal.Container>
      <div className={sectionColumn}>{children}</div>
    </FullScreenModal.Container>
    {footer && <FullScreenModal.Footer css={sharedWidth}>{footer}</FullScreenModal.Footer>}
  </FullScreenModal>
);

interface WaitingProps {
  error?: unknown;
  retry: () => unknown;
}

/** Stands for a form that is on its way, or could not be had. */
export function FormWaiting({ error, retry }: WaitingProps) {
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
  if (refusal === 'gone')
    return (
      <EmptyState
        about="notFound"
        isWhole
        header={__('This form couldn’t be found')}
        description={__('It may have been deleted, or the link is wrong.')}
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
  return <LoadFailure isWhole onRetry={retry} />;
}

export const FormScreenWaiting = ({
  error,
  retry,
  ...screen
}: WaitingProps & Pick<FormScreenProps, 'isOpen' | 'onClose'>) => (
  <FormScreen title={__('Form')} {...screen}>
    <FormWaiting error={error} retry={retry} />
  </FormScreen>
);
