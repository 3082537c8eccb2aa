/*
 * Offers a menu behind an icon button, three dots by default. The button is handed to
 * `LegacyDropdown` as an element, which the dropdown clones to add its ref, its behaviour and,
 * while open, the class below. The remaining properties are spread last, so a caller's `align` or
 * `openClassName` replaces the one set here.
 */
import { DotsThreeVerticalIcon } from '#src/design-icons/DotsThreeVerticalIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { LegacyDropdown, type LegacyDropdownProps } from './LegacyDropdown.tsx';

interface DropdownMenuIconProps extends Omit<LegacyDropdownProps, 'as'> {
  iconSize?: string;
  /**
   * Wins over `iconComponent`, which is then not passed on.
   */
  iconName?: string;
  iconComponent?: DesignIconComponent;
  color?: string;
  /**
   * Leaves out the button variant and its grey colour.
   */
  transparent?: boolean;
  noPadding?: boolean;
  'aria-label'?: string;
}

/**
 * The doubled `&` makes the selector more specific than a single class.
 */
const open = classOf({ '&&': { background: 'background.transparentActive' } });

export const DropdownMenuIcon = ({
  iconSize = '24',
  iconName,
  iconComponent = DotsThreeVerticalIcon,
  color,
  transparent,
  noPadding,
  qaType,
  'aria-label': label = __('Options'),
  ...menu
}: DropdownMenuIconProps) => (
  <LegacyDropdown
    align="left"
    openClassName={open}
    as={
      <LegacyIconButton
        aria-label={label}
        size={iconSize}
        {...(iconName ? { name: iconName } : { iconComponent })}
        {...(!transparent && { variant: 'button', buttonColor: 'grey-light-300' })}
        color={color}
        qaType={qaType}
        // Takes only the icon's space, but keeps the larger area to press.
        css={noPadding ? { margin: '-100' } : undefined}
      />
    }
    {...menu}
  />
);
DropdownMenuIcon.displayName = 'DropdownMenuIcon';
