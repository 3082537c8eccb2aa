import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { type BarColor, isCustomColor } from '#src/design-system/cart/barColors.ts';

const HUES: Partial<Record<string, string>> = APPOINTMENT_COLOR_KEYS;

export const resolveTileColor = (color?: string | null): BarColor =>
  color && isCustomColor(color) ? color : (HUES[color ?? ''] ?? 'neutral');
