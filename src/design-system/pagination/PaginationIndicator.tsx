/*
 * Renders the same position twice: as the caller's sentence in visually hidden text, and as the
 * short "2/5", which `aria-hidden` keeps from being read out as well. It holds no state and
 * doesn't check the numbers, so the caller keeps the step within its range.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const look = recipe({
  base: {
    display: 'inline-flex',
    alignItems: 'center',
    height: '300',
    paddingInline: '150',
    borderRadius: 'rounded',
    opacity: '[0.8]',
    background: 'background.primary',
    color: 'foreground.onPrimary',
    textStyle: 'body.xs.semibold',
  },
});

interface PaginationIndicatorProps extends Omit<HtmlProps<'div'>, 'children'> {
  steps: number;
  /** Counted from 1. */
  currentStep: number;
  /**
   * Gets the current step first, then the total. Its result is the text that screen readers get in
   * place of "2/5".
   */
  getAriaLabel: (current: number, total: number) => string;
}

/** A pill such as "2/5" above a row of pictures. */
export function PaginationIndicator({ steps, currentStep, getAriaLabel, ...rest }: PaginationIndicatorProps) {
  return (
    <div {...getHtmlProps(rest, look())}>
      <VisuallyHidden>{getAriaLabel(currentStep, steps)}</VisuallyHidden>
      <span aria-hidden>
        {currentStep}/{steps}
      </span>
    </div>
  );
}
PaginationIndicator.displayName = 'Quorvel.DesignSystem.PaginationIndicator';
