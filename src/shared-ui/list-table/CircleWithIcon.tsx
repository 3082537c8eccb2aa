/*
 * Draws an icon in the middle of a round, coloured ground. The class tables are built once, when
 * the module loads, and the component looks up its size and colour and picks an icon size to fit.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';

interface CircleWithIconProps {
  color?: string;
  name?: string;
  iconComponent?: DesignIconComponent;
  iconColor?: string;
  size?: '64' | '48' | '32';
  className?: string;
  qaType?: string;
}

/**
 * Without `flex: none`, a long text beside it could squeeze the circle into an oval.
 */
const circle = classOf({
  flex: 'none',
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 'rounded',
});
const sizes = pixelTable([64, 48, 32], (length) => ({ width: length, height: length }));
/**
 * Spread last, so this green replaces a shared ground of the same name.
 */
const grounds = {
  ...groundClassNames,
  ...classTable({ 'green-500': { background: 'background.positive', color: 'foreground.onLoud' } }),
};
const ICON_SIZES = { 64: '28', 48: '24', 32: '16' };

export function CircleWithIcon({
  color = 'green-500',
  name,
  iconComponent,
  iconColor,
  size = '48',
  className,
  qaType,
}: CircleWithIconProps) {
  // In the smallest circle an `iconComponent` is drawn at 20, a named icon at 16; in the larger
  // ones both kinds have the same size.
  const iconSize = iconComponent && size === '32' ? '20' : ICON_SIZES[size];
  return (
    <Core flex="row" qaType={qaType} className={cx(circle, sizes[size], entryFor(grounds, color), className)}>
      <LegacyIcon name={name} iconComponent={iconComponent} size={iconSize} color={iconColor} />
    </Core>
  );
}
CircleWithIcon.displayName = 'Quorvel.CircleWithIcon';
