/*
 * Provides two ready-made triggers for `LegacyDropdown`: a button with a text and a chevron, and
 * one with only an icon. Both keep `qaType` for the button and hand the other menu properties to
 * the dropdown, where they can replace the default `align`. The dropdown clones the trigger, so
 * what it adds, such as a ref, arrives as further properties of the button.
 */
import type { ReactNode, Ref } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeVerticalIcon } from '#src/design-icons/DotsThreeVerticalIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { LegacyButton, type LegacyButtonProps } from './LegacyButton.tsx';
import { LegacyDropdown, type LegacyDropdownProps } from './LegacyDropdown.tsx';

type MenuProps = Omit<LegacyDropdownProps, 'as'>;

/**
 * Matches `forwardState`: `selfRef` becomes the button's ref, and `menuOpen` is taken out so that
 * it doesn't reach `Button`.
 */
const ChevronTrigger = ({
  selfRef,
  menuOpen: _isOpen,
  ...rest
}: ButtonProps & { selfRef?: Ref<HTMLElement>; menuOpen?: boolean }) => (
  <Button ref={selfRef} icon={ChevronDownIcon} iconPosition="right" {...rest} />
);

/**
 * `isPending` set here survives the cloning, because the dropdown passes its own only when it is
 * true.
 */
interface ChevronOptions extends Pick<ButtonProps, 'variant' | 'isPending'> {
  optionsText: ReactNode;
  buttonSize?: ButtonProps['size'];
  buttonShape?: ButtonProps['shape'];
}

export const DropdownMenuWithChevron = ({
  optionsText,
  variant = 'secondary',
  buttonSize = 'l',
  buttonShape,
  isPending,
  qaType,
  ...menu
}: MenuProps & ChevronOptions) => (
  <LegacyDropdown
    forwardState
    align="left"
    as={
      <ChevronTrigger
        size={buttonSize}
        shape={buttonShape}
        variant={variant}
        isPending={isPending}
        qaType={qaType}
      >
        {optionsText}
      </ChevronTrigger>
    }
    {...menu}
  />
);
DropdownMenuWithChevron.displayName = 'DropdownMenuWithChevron';

type ButtonOptions = Pick<
  LegacyButtonProps,
  'icon' | 'iconComponent' | 'iconSize' | 'progressDotsSize' | 'shape' | 'size' | 'aria-label'
>;

/**
 * The dots are the default only without `icon`: with one, `iconComponent` remains undefined and
 * the named icon is used. The square shape hides the label, so the button needs the `aria-label`,
 * "Options" unless another is given.
 */
export const DropdownMenuButton = ({
  icon,
  iconComponent = icon ? undefined : DotsThreeVerticalIcon,
  iconSize = '24',
  progressDotsSize = 'medium',
  shape = 'square',
  size,
  qaType,
  'aria-label': label = __('Options'),
  ...menu
}: MenuProps & ButtonOptions) => (
  <LegacyDropdown
    align="left"
    as={
      <LegacyButton
        variant="secondary"
        aria-label={label}
        icon={icon}
        iconComponent={iconComponent}
        iconSize={iconSize}
        progressDotsSize={progressDotsSize}
        shape={shape}
        size={size}
        qaType={qaType}
      />
    }
    {...menu}
  />
);
DropdownMenuButton.displayName = 'DropdownMenuButton';
