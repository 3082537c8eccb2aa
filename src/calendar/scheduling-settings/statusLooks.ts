/*
 * Builds the icon and colour choices for appointment statuses, as functions so that the names are
 * translated at each call.
 */
import { __ } from '#src/calendar/texts.ts';
import { getNamedColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { DEFAULT_STATUS_ICON, STATUS_ICONS, type StatusIconName } from '#src/settings/shared/statusIcons.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/**
 * The Record type makes the compiler demand a name for each StatusIconName. The order here is also
 * the order of the choices.
 */
const iconNames = (): Record<StatusIconName, string> => ({
  hourglass: __('Hourglass'),
  sparkle: __('Sparkle'),
  'thumbs-up': __('Approved'),
  door: __('Door'),
  play: __('Play'),
  check: __('Check'),
  'user-minus': __('Absent'),
  cross: __('Cross'),
  star: __('Star'),
  heart: __('Heart'),
  phone: __('Phone'),
  warning: __('Warning'),
});

export const statusIconOptions = () =>
  Object.entries(iconNames()).map(([value, name]) => ({
    value,
    icon: STATUS_ICONS[value] ?? DEFAULT_STATUS_ICON,
    'aria-label': name,
  }));

export const statusColorOptions = () =>
  getNamedColorOptions().flatMap((option) => {
    // Looks up the colour table backwards, from key to name, since a status stores the name, such
    // as BLUE. Colours without a name there are dropped by the empty array below.
    const [value] = Object.entries(APPOINTMENT_COLOR_KEYS).find(([, key]) => key === option.value) ?? [];
    return value ? [{ ...option, value }] : [];
  });
