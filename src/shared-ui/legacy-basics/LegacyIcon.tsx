/*
 * Draws an icon chosen by an older name or by a component. A name is looked up in one of two
 * tables, depending on its folder, and a given component takes precedence over the result. Older
 * sizes and colours are translated through the token tables before they reach the design icon. If
 * neither the name nor the component yields an icon, nothing is rendered.
 */
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { CameraAddIcon } from '#src/design-icons/CameraAddIcon.tsx';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import type { DesignIconComponent, IconProps } from '#src/design-system/icon/Icon.tsx';
import { type ClassKey, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LEGACY_ICON_COLOR_TO_DS, LEGACY_ICON_SIZE_TO_DS } from './legacyTokens.ts';
import { iconFileOf } from './loadDesignSystemIconAsset.tsx';

/** The oldest set, whose names begin with "icons-partners/". */
export const LEGACY_SVG_IMAGES: Record<string, DesignIconComponent> = {
  'app-star': StarFilledIcon,
  'arrow-right-cropped': ArrowRightIcon,
  'chevron-left': ChevronLeftIcon,
  'chevron-right': ChevronRightIcon,
  close: CloseIcon,
  'picture-plus': CameraAddIcon,
  plus: PlusIcon,
};

/** Older names of design icons. If a screen uses another name, add it here. */
const ICONS: Record<string, DesignIconComponent> = {
  'arrow-left': ArrowLeftIcon,
  block: ProhibitIcon,
  'camera-plus': CameraAddIcon,
  checkmark: CheckIcon,
  'checkmark-in-circle': CheckCircleIcon,
  'chevron-right': ChevronRightIcon,
  close: CloseIcon,
  info: InfoIcon,
  location: MapPinIcon,
  'message-cloud-bit': ChatTextIcon,
  plus: PlusIcon,
};

export interface LegacyIconProps extends Omit<IconProps, 'size' | 'color'> {
  name?: string;
  /** Overrides the name. */
  iconComponent?: DesignIconComponent;
  /**
   * An empty value or 0 counts as missing and becomes 24, which is `l` in the design system.
   */
  size?: ClassKey;
  color?: string;
}

export function LegacyIcon({ name = '', iconComponent, size, color, ...rest }: LegacyIconProps) {
  // "icons-partners/plus" looks up "plus" in the oldest set. Both "plus" and
  // "icons-design-system/plus" look it up in `ICONS`. For any other folder `iconFileOf` returns
  // undefined, and the empty default matches no key.
  const [table, file = ''] = name.startsWith('icons-partners/')
    ? [LEGACY_SVG_IMAGES, name.split('/')[1]]
    : [ICONS, iconFileOf(name)];
  // The own-property check keeps a name such as "constructor" from finding something inherited
  // from `Object.prototype`, which would then be rendered as a component.
  const ItsIcon = iconComponent ?? (Object.hasOwn(table, file) ? table[file] : undefined);
  return (
    ItsIcon && (
      <ItsIcon
        {...rest}
        size={entryFor(LEGACY_ICON_SIZE_TO_DS, size || '24')}
        color={entryFor(LEGACY_ICON_COLOR_TO_DS, color)}
      />
    )
  );
}

/** Renders the design icon and the named one, if given. */
export const LegacyIcons = ({ name, iconComponent, ...rest }: LegacyIconProps) => (
  <>
    {name && <LegacyIcon name={name} {...rest} />}
    {iconComponent && <LegacyIcon iconComponent={iconComponent} {...rest} />}
  </>
);
