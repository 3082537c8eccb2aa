import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { type BarColor, isCustomColor } from '#src/design-system/cart/barColors.ts';

// Services name their colour in capitals; memberships and packages name the hue itself.
const HUES: Partial<Record<string, string>> = {
  ...APPOINTMENT_COLOR_KEYS,
  ...Object.fromEntries(Object.values(APPOINTMENT_COLOR_KEYS).map((hue) => [hue, hue])),
};

export const resolveTileColor = (color?: string | null): BarColor =>
  color && isCustomColor(color) ? color : (HUES[color ?? ''] ?? 'neutral');
