import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { __ } from '#src/calendar/texts.ts';

const place = css({
  position: 'absolute',
  inset: '0',
  zIndex: 100,
  display: 'grid',
  placeItems: 'center',
  pointerEvents: 'none',
});

/** A day that comes at once needs no spinner. */
export function DelayedSpinnerOverlay() {
  const isLate = useDelayedFlag(300);
  return (
    <div className={place}>
      {isLate && <Spinner size="4xl" qaType="spinner" aria-label={__('Loading')} />}
    </div>
  );
}
