/*
 * Wraps `LoadFailure` with a button that goes to the start page unless the caller passes something
 * else. `rest` is spread last, so an `action` or `isWhole` from the caller replaces the one set
 * here.
 */
import type { ComponentProps } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { LoadFailure } from './LoadFailure.tsx';

interface ErrorPlaceholderProps extends ComponentProps<typeof LoadFailure> {
  /**
   * Set it together with `btnAction`: if one is missing, it keeps its go-home default.
   */
  btnText?: string;
  btnAction?: () => unknown;
  /** Covers its parent instead of being in the flow. */
  absolute?: boolean;
  /**
   * Otherwise the page's colour is painted behind the message, which hides what `absolute` covers.
   */
  noBackground?: boolean;
}

/** An error message that fills its parent. */
export const ErrorPlaceholder = ({
  btnText = __('Go home'),
  btnAction = () => redirectTo('/'),
  absolute,
  noBackground,
  css,
  ...rest
}: ErrorPlaceholderProps) => (
  <LoadFailure
    isWhole
    action={{ text: btnText, onAction: () => btnAction() }}
    css={{
      width: 'fullWidth',
      height: 'fullHeight',
      ...(absolute && { position: 'absolute', inset: '0' }),
      ...(!noBackground && { background: 'background.page' }),
      ...css,
    }}
    {...rest}
  />
);
