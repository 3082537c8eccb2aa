import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { __ } from '#src/calendar/texts.ts';

const place = css({
  position: 'absolute',
  // Leaves the heads and the hours readable.
  insetBlock: '[56px 0]',
  insetInline: '[48px 0]',
  zIndex: 100,
  display: 'grid',
  placeItems: 'center',
  pointerEvents: 'none',
  // White would mean free, which isn't known until the day has loaded.
  background:
    '[color-mix(in srgb, light-dark({colors.background.pageHover}, {colors.background.pageFaded}) 80%, transparent)]',
});

const CalendarSpinnerOverlay = () => (
  <div className={place}>
    <Spinner size="4xl" qaType="spinner" aria-label={__('Loading')} />
  </div>
);

/** Waits a moment, since most days load faster than that. */
export const DelayedSpinnerOverlay = () => useDelayedFlag(300) && <CalendarSpinnerOverlay />;
