/*
 * Decides which palette colours a resource can have and turns them into choices. The list of names
 * narrows the swatch palette once, when the module loads; the labels are added on each call. The
 * options for appointments build on the labelled ones and swap only the value.
 */
import { p__ } from '#src/catalog/texts.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/**
 * `as const` makes the names a union type. Their order here doesn't affect the order of the
 * options.
 */
export const RESOURCE_COLORS = [
  'blue',
  'darkBlue',
  'jordyBlue',
  'indigo',
  'lavender',
  'purple',
  'wisteria',
  'pink',
  'coral',
  'red',
  'bloodOrange',
  'orange',
  'amber',
  'yellow',
  'lime',
  'green',
  'teal',
  'cyan',
] as const;

type ResourceColor = (typeof RESOURCE_COLORS)[number];

/**
 * Null and undefined match no colour, so they give `false`.
 */
export const isResourceColor = (value: string | null | undefined): value is ResourceColor =>
  RESOURCE_COLORS.some((color) => color === value);

/** In the palette's order. */
export const RESOURCE_COLOR_OPTIONS = ChoiceListSwatch.customColors.filter(({ value }) =>
  isResourceColor(value),
);

/** The options, each with a name for screen readers. */
export function getNamedColorOptions() {
  // The `Record` makes the compiler demand a name for each colour in the list.
  const names: Record<ResourceColor, string> = {
    blue: p__('color', 'Blue'),
    darkBlue: p__('color', 'Dark blue'),
    jordyBlue: p__('color', 'Light blue'),
    indigo: p__('color', 'Indigo'),
    lavender: p__('color', 'Lavender'),
    purple: p__('color', 'Purple'),
    wisteria: p__('color', 'Wisteria'),
    pink: p__('color', 'Pink'),
    coral: p__('color', 'Coral'),
    red: p__('color', 'Red'),
    bloodOrange: p__('color', 'Blood orange'),
    orange: p__('color', 'Orange'),
    amber: p__('color', 'Amber'),
    yellow: p__('color', 'Yellow'),
    lime: p__('color', 'Lime'),
    green: p__('color', 'Green'),
    teal: p__('color', 'Teal'),
    cyan: p__('color', 'Cyan'),
  };
  // The cast holds because the options have already passed `isResourceColor`.
  return RESOURCE_COLOR_OPTIONS.map((option) => ({ ...option, label: names[option.value as ResourceColor] }));
}

/** The colours of appointments, by the names that the services use for them. */
export const getAppointmentColorOptions = () =>
  getNamedColorOptions().flatMap((option) =>
    Object.entries(APPOINTMENT_COLOR_KEYS).flatMap(([value, hue]) =>
      hue === option.value ? [{ ...option, value }] : [],
    ),
  );
