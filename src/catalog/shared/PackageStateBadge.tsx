/*
 * Shows the state of a package as a coloured badge. A state that the table of looks doesn't know
 * still gets a badge: its raw text, in the neutral variant and without an icon.
 */
import { __ } from '#src/catalog/texts.ts';
import type { PackageState } from '#src/checkout/wire.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import type { TagProps } from '#src/design-system/badges/Tag.tsx';

type Look = Pick<TagProps, 'variant' | 'icon'> & { value: string };

/**
 * A function and not a constant, so that the texts are looked up at each render rather than once
 * when the module loads. The `Record` type demands a look for each `PackageState`.
 */
const packageStateLooks = (): Record<PackageState, Look> => ({
  ACTIVE: { value: __('Active'), variant: 'positiveLoud', icon: CheckIcon },
  PENDING: { value: __('Pending'), variant: 'warningLoud' },
  PAUSED: { value: __('Paused'), variant: 'warningLoud', icon: PauseIcon },
  USED: { value: __('Used'), variant: 'disabled' },
  EXPIRED: { value: __('Expired'), variant: 'neutralLoud', icon: HourglassIcon },
  CANCELLED: { value: __('Canceled'), variant: 'dangerLoud', icon: CloseIcon },
});

export function PackageStateBadge({ state, size = 'l' }: { state: string; size?: TagProps['size'] }) {
  // `state` is a plain string, so the cast admits that the lookup can miss.
  const {
    value = state,
    variant = 'neutralLoud',
    icon,
  } = (packageStateLooks() as Partial<Record<string, Look>>)[state] ?? {};
  return <Badge value={value} variant={variant} icon={icon} size={size} qaType="package-state-badge" />;
}
