// Shown instead of messages or conversations where there are none.
import type { ReactNode } from 'react';
import { __ } from '#src/communication/texts.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

/**
 * The dynamic import lets the bundler keep the confetti in a chunk of its own, apart from the
 * states that are needed more often.
 */
const Confetti = loadableWithRetry(() => import('./Confetti.tsx'));

/**
 * The relative position makes this box the reference for absolutely positioned children, and
 * minHeight 0 lets it shrink inside a flex column.
 */
const filled = css({
  flexGrow: 1,
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});

interface ConversationEmptyStateProps {
  header: string;
  description?: string;
  showConfetti?: boolean;
  qaType?: string;
  action?: ReactNode;
}

/**
 * The boundary encloses the confetti alone and leaves the header, description and action outside
 * it. The action is passed as a child, so it can be any node and not just a button with a text.
 */
export const ConversationEmptyState = ({
  header,
  description,
  showConfetti = false,
  qaType = 'conversation-empty-state',
  action,
}: ConversationEmptyStateProps) => (
  <div className={filled}>
    {showConfetti && (
      <AsideBoundary>
        <Confetti />
      </AsideBoundary>
    )}
    <EmptyState
      about="messages"
      isWhole
      pictureName={__('Chat bubble')}
      header={header}
      description={description}
      qaType={qaType}
    >
      {action}
    </EmptyState>
  </div>
);

/**
 * The fixed height makes the space predictable: 5 rows take 360px.
 */
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  height: '[72px]',
  paddingInline: '200',
});
const lines = css({ flexGrow: 1, display: 'grid', gap: '75' });

/**
 * Hidden from screen readers, since the grey shapes say nothing. The index can serve as key
 * because the rows are identical and hold no state here; a count of 0 leaves an empty container.
 */
export const ConversationListSkeleton = ({ count }: { count: number }) => (
  <div aria-hidden data-qa="conversation-list-skeleton">
    {Array.from({ length: count }, (_, index) => (
      <div key={index} className={row}>
        <Skeleton width={40} height={40} shape="rounded" />
        <div className={lines}>
          <Skeleton width="60%" height={14} />
          <Skeleton width="80%" height={12} />
        </div>
      </div>
    ))}
  </div>
);

const failed = css({ color: 'foreground.danger' });

/**
 * The extra arrow function calls onRetry without arguments, so nothing that the button passes on
 * can reach it as a parameter.
 */
export const ConnectErrorState = ({ message, onRetry }: { message: string; onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    isWhole
    header={<span className={failed}>{message}</span>}
    action={{ text: __('Try again'), onAction: () => onRetry() }}
    qaType="connect-error-state"
  />
);

/**
 * Flex none keeps the button at its natural size in a flex column, where a long list could
 * otherwise squeeze it.
 */
export const LoadMoreRetryButton = ({ onRetry }: { onRetry: () => unknown }) => (
  <Button
    variant="tertiary"
    icon={RefreshIcon}
    iconPosition="left"
    css={{ alignSelf: 'center', flex: 'none' }}
    qaType="load-more-retry-button"
    onAction={() => onRetry()}
  >
    {__('Failed to load more. Tap to retry')}
  </Button>
);
