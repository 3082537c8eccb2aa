import type { ComponentProps } from 'react';
import { MissingServiceError } from '#src/core/rest/ApiRequestError.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { onlyInReach } from '#src/design-system/foundations/onlyInReach.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { explainAbsence, retryText } from './absence.ts';

const MESSAGES = {
  failed: () => ({
    about: 'failed' as const,
    header: __('Oops, something went wrong'),
    description: __(
      'Your request couldn’t be processed at this point. Please try again later or contact our support.',
    ),
  }),
  gone: () => ({
    about: 'notFound' as const,
    header: __('We couldn’t find what you’re looking for'),
    description: __('It may have been deleted, or the link may be wrong.'),
  }),
  forbidden: () => ({
    about: 'forbidden' as const,
    header: __('You can’t see this'),
    description: __('Ask the owner to change your permissions.'),
  }),
};

/** Headings that name what couldn't be loaded. */
export type FailureHeaders = { [kind in keyof typeof MESSAGES]?: string };

/** The texts for data or code that couldn't be loaded. */
export function describeLoadFailure(error: unknown, headers: FailureHeaders = {}) {
  const kind = refusalOf(error) ?? 'failed';
  const message = MESSAGES[kind]();
  const absence = kind === 'failed' && explainAbsence(error);
  if (absence) return { ...message, ...absence };
  return { ...message, header: headers[kind] ?? message.header };
}

/** Only the people who run the site can fix this, so they are told, whatever else the page would say. */
function nameMissingService(error: unknown) {
  const cause = (error as { networkError?: unknown } | undefined)?.networkError ?? error;
  return cause instanceof MissingServiceError ? cause.message : undefined;
}

interface LoadFailureProps extends Omit<ComponentProps<typeof EmptyState>, 'about' | 'header'> {
  /** Distinguishes things that are gone or not permitted from failures where another attempt may help. */
  error?: unknown;
  headers?: FailureHeaders;
  onRetry?: () => unknown;
}

/** Replaces content that couldn't be loaded: `if (!sales.data) return <LoadFailure {...sales} />`. */
export function LoadFailure({ error, headers, onRetry, css, description, ...rest }: LoadFailureProps) {
  const message = describeLoadFailure(error, headers);
  const retry = message.about === 'failed' &&
    onRetry && { text: retryText(error), onAction: () => onRetry() };
  return (
    <EmptyState
      qaType="error-placeholder"
      action={retry}
      css={mergeStyles(onlyInReach, css)}
      {...message}
      description={nameMissingService(error) ?? description ?? message.description}
      {...rest}
    />
  );
}
