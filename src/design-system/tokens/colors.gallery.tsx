/*
 * Gallery pages for judging the colour tokens by eye: swatches, texts on grounds, hues, treasures
 * and themes inside one another. The names are read from the token tables and palettes where
 * possible, so new colours in a group that is shown appear by themselves. The texts and grounds to
 * combine are listed by hand.
 */
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { COLOR_TOKENS } from './colorTokens.ts';
import { CUSTOM_HUES, HUES_WITH_WHITE_TEXT, TREASURES } from './palettes.ts';

/**
 * The names of the light theme are enough, because the dark one is built from the same pairs.
 */
const NAMES = Object.keys(COLOR_TOKENS.light) as ColorToken[];
/**
 * Cuts at the first dot only: `background.page` becomes `page`, and a name with two dots keeps its
 * second.
 */
const nameIn = (name: string) => name.slice(name.indexOf('.') + 1);

const grid = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(136px, 1fr))]',
  gap: '150',
});
const label = css({
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  overflowWrap: 'anywhere',
});
const swatch: StyleObject = { height: '600', borderRadius: 'm', marginBlockEnd: '50' };
/**
 * Outlines a swatch that has the colour of the page, which would be invisible otherwise. An inset
 * shadow takes no space, unlike a border.
 */
const onPage: StyleObject = { boxShadow: '[inset 0 0 0 1px {colors.border.neutralFaded}]' };

/**
 * The dot after the group keeps out groups whose names merely begin alike. `styleOf` decides how
 * the colour is used, as a ground or as a border.
 */
function Swatches({ group, styleOf }: { group: string; styleOf: (color: ColorToken) => StyleObject }) {
  return (
    <div className={grid}>
      {NAMES.filter((name) => name.startsWith(`${group}.`)).map((name) => (
        <div key={name}>
          <div className={css(swatch, styleOf(name))} />
          <div className={label}>{nameIn(name)}</div>
        </div>
      ))}
    </div>
  );
}

const GROUNDS = ['page', 'pageFaded', 'base', 'elevated', 'neutralFaded', 'accentFaded'] as const;
const TEXTS = [
  'neutral',
  'neutralFaded',
  'accent',
  'positive',
  'warning',
  'danger',
  'info',
  'disabled',
] as const;
const sheet: StyleObject = { padding: '200', borderRadius: 'l', textStyle: 'body.s.medium', ...onPage };
/**
 * True for `pageFaded`, `neutralFaded` and `accentFaded`, which get the `tintedGround` style on
 * top of their background.
 */
const isTinted = (ground: string) => ground.endsWith('Faded');
/**
 * Shows each text colour on each ground, 6 × 8 = 48 samples, so that a poorly readable pair stands
 * out.
 */
const TextOnGrounds = () => (
  <div className={grid}>
    {GROUNDS.map((ground) => (
      <div
        key={ground}
        className={css(sheet, { background: `background.${ground}` }, isTinted(ground) && tintedGround)}
      >
        {TEXTS.map((text) => (
          <div key={text} className={css({ color: `foreground.${text}` })}>
            {text}
          </div>
        ))}
      </div>
    ))}
  </div>
);

/**
 * Five columns for the five shades in a row of `CustomHues`: 50, 100, default, punch and 700.
 * Another shade needs another column.
 */
const row = css({ display: 'grid', gridTemplateColumns: '[repeat(5, 1fr)]', marginBlockEnd: '50' });
const cell: StyleObject = { padding: '100', textStyle: 'body.xs.medium' };

/**
 * The pale shades carry text in shade 700, and 700 carries text in shade 50. On `punch` the text
 * is black unless the hue is in `HUES_WITH_WHITE_TEXT`, as no single text colour suits all hues.
 */
const CustomHues = () =>
  (Object.keys(CUSTOM_HUES) as (keyof typeof CUSTOM_HUES)[]).map((hue) => (
    <div key={hue} className={row}>
      <div className={css(cell, { background: `custom.${hue}.50`, color: `custom.${hue}.700` })}>{hue}</div>
      <div className={css(cell, { background: `custom.${hue}.100`, color: `custom.${hue}.700` })}>100</div>
      <div className={css(cell, { background: `custom.${hue}.default`, color: 'static.black' })}>default</div>
      <div
        className={css(cell, {
          background: `custom.${hue}.punch`,
          color: HUES_WITH_WHITE_TEXT.has(hue) ? 'foreground.onLoud' : 'static.black',
        })}
      >
        punch
      </div>
      <div className={css(cell, { background: `custom.${hue}.700`, color: `custom.${hue}.50` })}>700</div>
    </div>
  ));

/**
 * The gradient runs from the treasure's background to its tint, and the shade is used for the line
 * at the start. Tokens inside a longer value are written in braces with dots; the CSS variable of
 * a token has hyphens instead.
 */
const Treasures = () => (
  <div className={grid}>
    {(Object.keys(TREASURES) as (keyof typeof TREASURES)[]).map((name) => (
      <div
        key={name}
        className={css(cell, {
          borderRadius: 'm',
          color: `treasure.${name}.foreground`,
          background: `[linear-gradient(120deg, {colors.treasure.${name}.background}, {colors.treasure.${name}.gradient-tint})]`,
          borderInlineStart: `4px solid var(--color-treasure-${name}-gradient-shade)`,
        })}
      >
        {name}
      </div>
    ))}
  </div>
);

/**
 * Sets the text colour again, not just the ground. An inherited colour is already computed, so
 * without this an island would keep the text colour of the theme around it.
 */
const island = css(sheet, {
  background: 'background.base',
  color: 'foreground.neutral',
  marginBlockStart: '150',
});

/**
 * Each theme lies inside a different one, which shows whether the nearest `data-theme` decides.
 * The innermost follows the system, even within the accent theme.
 */
const NestedThemes = () => (
  <div data-theme="dark" className={island}>
    A dark part of the page
    <div data-theme="light" className={island}>
      A light island in it
      <div data-theme="accent" className={island}>
        On the accent colour
        <div data-theme="auto" className={island}>
          As the system prefers
        </div>
      </div>
    </div>
  </div>
);

export default {
  'Text on grounds': TextOnGrounds,
  'Nested themes': NestedThemes,
  // The parameter is named like the CSS property, so the shorthand sets the token as the
  // background.
  Backgrounds: () => <Swatches group="background" styleOf={(background) => ({ background, ...onPage })} />,
  // Needs a width and a style besides the colour, since a border without a style isn't drawn.
  Borders: () => (
    <Swatches
      group="border"
      styleOf={(borderColor) => ({ borderColor, borderWidth: '200', borderStyle: 'solid' })}
    />
  ),
  'Custom hues': CustomHues,
  Treasures,
};
