import { Children, type ReactNode } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LegacySpinner } from './LegacySpinner.tsx';

const anchor = classOf({ position: 'relative', isolation: 'isolate' });
const centred = classOf({ display: 'grid', placeItems: 'center' });
const over = classOf({ position: 'absolute', inset: '0', zIndex: 1, borderRadius: 'inherit' });
const inFlow = classOf({ paddingBlock: '600' });
const backdrops = classTable({
  default: { background: 'background.page' },
  transparent: { background: 'background.overlayInPage' },
});

export interface LoaderContainerProps {
  if?: boolean;
  delayed?: boolean;
  spinnerSize?: string;
  /** Puts the spinner after the children, not over them. */
  staticPosition?: boolean;
  /** Makes the spinner cover the nearest positioned parent. */
  absolutePosition?: boolean;
  variant?: string;
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

/** Shows a spinner over its children. They stay mounted and keep any typed text. */
export function LoaderContainer({
  if: isLoading = true,
  delayed,
  spinnerSize,
  staticPosition,
  absolutePosition,
  variant = 'default',
  className,
  qaType,
  children,
}: LoaderContainerProps) {
  // Without children to cover, the spinner needs space of its own.
  const isInFlow = staticPosition || (!absolutePosition && Children.toArray(children).length === 0);
  const place = isInFlow ? inFlow : cx(over, entryFor(backdrops, variant));
  return (
    <div {...getHtmlProps({ className, qaType }, !absolutePosition && isLoading && anchor)}>
      <div aria-busy={isLoading || undefined}>{children}</div>
      <div data-qa="loader-container" className={isLoading ? cx(centred, place) : undefined}>
        {isLoading && <LegacySpinner delayed={delayed} size={spinnerSize} />}
      </div>
    </div>
  );
}
