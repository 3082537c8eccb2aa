/*
 * Draws an icon in the middle of a coloured disc. The outer element sets the dimensions, and the
 * disc inside fills it and takes its colour from the shared ground classes.
 */
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconProps } from '#src/design-system/icon/Icon.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';

const sizes = classTable({ default: { width: '400', height: '400', flexShrink: 0 } });
const disc = classOf({
  display: 'grid',
  placeItems: 'center',
  height: 'fullHeight',
  borderRadius: 'rounded',
});

interface AvatarIconProps extends Pick<IconProps, 'color' | 'size' | 'unsafeClassName' | 'qaType'> {
  icon: DesignIconComponent;
  avatarSize?: string;
  background?: string;
}

/**
 * The default colour reads `background`, so `background` has to be destructured before it. On the
 * default "blue-600" the icon is `onAccent`; on another ground its colour is left undefined.
 */
export const AvatarIcon = ({
  icon: ItsIcon,
  size = 's',
  avatarSize = 'default',
  background = 'blue-600',
  color = background === 'blue-600' ? 'onAccent' : undefined,
  unsafeClassName,
  qaType,
}: AvatarIconProps) => (
  <div {...getHtmlProps({ qaType }, entryFor(sizes, avatarSize))}>
    <div className={cx(disc, entryFor(groundClassNames, background))}>
      <ItsIcon size={size} color={color} unsafeClassName={unsafeClassName} />
    </div>
  </div>
);
AvatarIcon.displayName = 'Quorvel.AvatarIcon';
