/*
 * Shows the whole icon set in grids, then single icons in every listed size and colour. The grids
 * are built from the modules in this folder, so a new icon file appears without being registered
 * here. The default export maps each example's title to a function that renders it.
 */
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconColor, IconSize } from '#src/design-system/icon/Icon.tsx';
import { BrushIcon } from './BrushIcon.tsx';
import { CashIcon } from './CashIcon.tsx';
import { CoinDuoIcon } from './CoinDuoIcon.tsx';

/**
 * Eager loading makes the modules available synchronously, so the list below can be built once at
 * load. Every export of a matching file is taken for an icon, so such files must export nothing
 * else.
 */
const modules = import.meta.glob<Record<string, DesignIconComponent>>('./*Icon.tsx', { eager: true });
const icons = Object.values(modules).flatMap((module) => Object.entries(module));

const SIZES: IconSize[] = ['xs', 's', 'm', 'l', 'xl', '2xl', '3xl', '4xl', '5xl', '6xl', '8xl'];
const COLORS: IconColor[] = [
  'neutral',
  'neutralFaded',
  'accent',
  'positive',
  'warning',
  'danger',
  'disabled',
  'info',
];

const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(128px, 1fr))',
  gap: '300',
  textAlign: 'center',
});
/**
 * Without a zero minimum width, a long unbroken name could widen its grid column.
 */
const tile = css({ minWidth: '0', overflowWrap: 'anywhere', textStyle: 'body.xs.regular' });
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'end', gap: '200' });

const AllIcons = ({ size }: { size: IconSize }) => (
  <div className={grid}>
    {icons.map(([name, DesignIcon]) => (
      <div key={name} className={tile}>
        <DesignIcon size={size} />
        <div>{name.replace(/Icon$/, '')}</div>
      </div>
    ))}
  </div>
);

export default {
  'All icons': () => <AllIcons size="4xl" />,
  'All icons as in a row': () => <AllIcons size="m" />,
  Sizes: () => (
    <div className={row}>
      {SIZES.map((size) => (
        <BrushIcon key={size} size={size} />
      ))}
    </div>
  ),
  // The gradients are not in COLORS, so they get tiles of their own.
  Colors: () => (
    <div className={row}>
      {COLORS.map((color) => (
        <CoinDuoIcon key={color} size="4xl" color={color} />
      ))}
      <CoinDuoIcon size="4xl" color="linearGradientAccent" />
      <CashIcon size="4xl" color="linearGradientPositive" />
    </div>
  ),
  'Right to left': () => (
    <div dir="rtl">
      <AllIcons size="xl" />
    </div>
  ),
};
