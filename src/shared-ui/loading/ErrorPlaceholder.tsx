import type { ComponentProps } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { onlyInReach } from '#src/design-system/foundations/onlyInReach.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface ErrorPlaceholderProps extends ComponentProps<typeof EmptyState> {
  btnText?: string;
  btnAction?: () => unknown;
  /** Over its parent, not in the flow. */
  absolute?: boolean;
  noBackground?: boolean;
}

/** Fills the place of content that could not be loaded. */
export function ErrorPlaceholder({
  btnText = __('Go home'),
  btnAction = () => redirectTo('/'),
  absolute = false,
  noBackground = false,
  css,
  ...rest
}: ErrorPlaceholderProps) {
  const look = mergeStyles(
    { width: 'fullWidth', height: 'fullHeight', minHeight: 'auto' },
    onlyInReach,
    absolute && { position: 'absolute', inset: '0' },
    !noBackground && { background: 'background.page' },
    css,
  );
  return (
    <PageMessage
      role="alert"
      qaType="error-placeholder"
      icon={WarningIcon}
      headerAs="h2"
      title={__('Oops, something went wrong')}
      description={__(
        "Your request couldn't be processed at this point. Please try again later or contact our support.",
      )}
      primaryAction={
        <Button variant="primary" size="l" onAction={() => btnAction()}>
          {btnText}
        </Button>
      }
      css={look}
      {...rest}
    />
  );
}
