/*
 * Wraps a page in a slide transition, with an optional bar above the padded content. The
 * transition calls a render function with its own state, and this hands it on to the bar's prefix.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import {
  AlertSlideTransition,
  type SlideTransition,
} from '#src/shared-ui/page-frames/AlertSlideTransition.tsx';
import { AccountPageBox } from './AccountPageContainer.tsx';

const bar = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  minHeight: '800',
  paddingInline: '200',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});

interface AccountPageWithHeaderProps {
  /**
   * A function, because the transition only exists inside `AlertSlideTransition`.
   */
  headerPrefix?: (transition: SlideTransition) => ReactNode;
  /**
   * Given alone, it still sits at the far end: the prefix's wrapper stays, even empty, and
   * `space-between` needs two items.
   */
  headerSuffix?: ReactNode;
  children: ReactNode;
}

/** A page that slides in over the previous one, and out again. */
export const AccountPageWithHeader = ({
  headerPrefix,
  headerSuffix,
  children,
}: AccountPageWithHeaderProps) => (
  <AlertSlideTransition duration={250} durationOut={100}>
    {(transition) => (
      <>
        {(headerPrefix || headerSuffix) && (
          <div className={bar}>
            <div>{headerPrefix?.(transition)}</div>
            {headerSuffix}
          </div>
        )}
        <AccountPageBox>{children}</AccountPageBox>
      </>
    )}
  </AlertSlideTransition>
);
