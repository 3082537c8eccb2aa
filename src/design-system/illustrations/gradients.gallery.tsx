/*
 * Shows each gradient as a tile with its name on it, using the file that fits the current theme.
 * Any theme other than "dark" gets the light files.
 */
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { GRADIENT_IMAGES, GRADIENT_NAMES } from './gradients.ts';

const grid = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(200px, 1fr))]',
  gap: '200',
});
const tile: StyleObject = {
  height: '[112px]',
  padding: '200',
  borderRadius: 'l',
  backgroundSize: 'cover',
  textStyle: 'body.s.semibold',
  color: 'foreground.onLoud',
};
/**
 * Names on which the tile's onLoud text colour is replaced by the neutral one; css() gets that
 * override after the tile's own look.
 */
const QUIET = ['pillowCloud', 'roseEmbrace'];

function Gradients() {
  const { theme } = useTheme();
  return (
    <div className={grid}>
      {GRADIENT_NAMES.map((name) => (
        <div
          key={name}
          className={css(tile, QUIET.includes(name) && { color: 'foreground.neutral' })}
          style={{ backgroundImage: `url("${GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'][name]}")` }}
        >
          {name}
        </div>
      ))}
    </div>
  );
}

export default { Gradients };
