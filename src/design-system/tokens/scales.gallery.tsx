/*
 * Shows samples of the type styles, spacing steps, corner radii, shadows and easings, each
 * labelled with its token name. The samples are generated from the same tables that feed the
 * stylesheet, so a new entry there appears here by itself. Exceptions are the durations and the
 * "clipping-bottom" shadow, which are listed by hand.
 */
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import type {
  DurationToken,
  EasingToken,
  ElevationToken,
  FontToken,
  RadiusToken,
} from '#src/design-system/foundations/tokenNames.ts';
import { EASINGS, ELEVATIONS, RADII, SPACING_SCALE } from './scales.ts';
import { FONT_TOKENS } from './typeStyles.ts';

const note = css({ textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });
const tiles = css({ display: 'flex', flexWrap: 'wrap', gap: '300' });
/**
 * A plain style object instead of a class, so that css can merge it with the radius, shadow or
 * transition of each tile.
 */
const tile: StyleObject = {
  display: 'grid',
  placeItems: 'center',
  width: '[128px]',
  height: '[88px]',
  textStyle: 'body.xs.medium',
};

/**
 * Object.entries types its keys as plain strings; the cast restores FontToken, which textStyle
 * needs.
 */
const Type = () =>
  (Object.entries(FONT_TOKENS) as [FontToken, { fontSize: string; lineHeight: string }][]).map(
    ([name, { fontSize, lineHeight }]) => (
      <div key={name} className={css({ marginBlockEnd: '150' })}>
        <div className={css({ textStyle: name })}>Cut &amp; colour, 58,00 €</div>
        <div className={note}>
          {name}, {fontSize} / {lineHeight}
        </div>
      </div>
    ),
  );

const bar = css({ height: '200', background: 'background.accent', borderRadius: 'xs' });
const line = css({
  display: 'grid',
  gridTemplateColumns: '[112px 1fr]',
  alignItems: 'center',
  marginBlockEnd: '50',
});

/**
 * The width is a value from the table, not a token name, so it is set as an inline style. Step 0
 * shows a label without a visible bar.
 */
const Spacing = () =>
  Object.entries(SPACING_SCALE).map(([step, width]) => (
    <div key={step} className={line}>
      <div className={note}>
        {step}, {width}
      </div>
      <div className={bar} style={{ width }} />
    </div>
  ));

const Radii = () => (
  <div className={tiles}>
    {(Object.keys(RADII) as RadiusToken[]).map((borderRadius) => (
      <div key={borderRadius} className={css(tile, { borderRadius, background: 'background.accentFaded' })}>
        {borderRadius}
      </div>
    ))}
  </div>
);

/**
 * "clipping-bottom" is appended because its colour depends on the theme, which keeps it out of
 * ELEVATIONS.
 */
const Elevations = () => (
  <div className={tiles}>
    {([...Object.keys(ELEVATIONS), 'clipping-bottom'] as ElevationToken[]).map((boxShadow) => (
      <div
        key={boxShadow}
        className={css(tile, { boxShadow, borderRadius: 'l', background: 'background.elevated' })}
      >
        {boxShadow}
      </div>
    ))}
  </div>
);

const DURATIONS: DurationToken[] = ['short.m', 'medium.m', 'long.m'];

/**
 * One button for each pair of easing and duration: five easings and three durations give 15.
 * Hovering moves a button up by 12px, which plays its transition.
 */
const Motion = () => (
  <div className={tiles}>
    {(Object.keys(EASINGS) as EasingToken[]).flatMap((easing) =>
      DURATIONS.map((duration) => (
        <button
          key={easing + duration}
          type="button"
          className={css(tile, {
            borderRadius: 'l',
            background: 'background.neutralFaded',
            transitionProperty: 'transform',
            transitionDuration: duration,
            transitionTimingFunction: easing,
            _hover: { transform: 'translateY(-12px)' },
          })}
        >
          {easing}, {duration}
        </button>
      )),
    )}
  </div>
);

export default { Type, Spacing, Radii, Elevations, Motion };
