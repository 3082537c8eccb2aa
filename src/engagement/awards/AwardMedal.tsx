/*
 * Draws a round gradient badge with a white medal icon in its middle. Its relative position gives
 * it a place in the stacking order, so it is painted above an absolutely positioned backdrop that
 * comes before it.
 */
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const medal = css({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: '1200',
  height: '1200',
  borderRadius: 'rounded',
  color: '[#fff]',
  background: '[linear-gradient(135deg, #7b69ff, #ff6dfd)]',
  boxShadow: '[0 8px 32px rgb(123 105 255 / 0.4)]',
});

/** In the colours of the award's own pictures. */
export const AwardMedal = () => (
  <span className={medal}>
    <MedalIcon size="4xl" />
  </span>
);
