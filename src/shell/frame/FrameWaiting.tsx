/*
 * Draws the real `FrameLayout` with grey placeholders in its bar, rail and phone bar and a spinner
 * as the page. Sharing that layout keeps the areas where they will be once the content arrives.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { MobileBottomBar } from '#src/shell/phone-frame/MobileBottomBar.tsx';
import { FrameLayout } from './FrameLayout.tsx';
import { NavigationRail } from './NavigationRail.tsx';

/**
 * Without `flexShrink: 0`, a low window could squeeze the items below their height.
 */
const item = css({
  display: 'grid',
  placeItems: 'center',
  alignContent: 'center',
  gap: '75',
  flexShrink: 0,
  height: '700',
});
const toTheEnd = css({ marginInlineStart: 'auto' });

/**
 * Each item imitates an icon above its label. The list is built once and never reordered, so the
 * index is good enough as a key.
 */
const railItems = Array.from({ length: 9 }, (_, index) => (
  <span key={index} className={item}>
    <Skeleton width={24} height={24} />
    <Skeleton width={40} height={8} />
  </span>
));
const phoneItems = Array.from({ length: 5 }, (_, index) => <Skeleton key={index} width={28} height={28} />);

/** The frame while its content isn't known yet. */
export const FrameWaiting = () => (
  <FrameLayout
    bar={
      <>
        <Skeleton width={120} height={16} />
        <Skeleton width={32} height={32} shape="rounded" className={toTheEnd} />
      </>
    }
    rail={<NavigationRail>{railItems}</NavigationRail>}
    phoneBar={<MobileBottomBar hasSafeAreaInsetPadding>{phoneItems}</MobileBottomBar>}
  >
    <PageSpinner />
  </FrameLayout>
);
