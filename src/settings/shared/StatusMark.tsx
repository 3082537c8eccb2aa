/*
 * Draws a small coloured square with the icon of an appointment status. The label supplies the
 * icon's name and the colours, and `size` picks matching measures for the square and the icon.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { DEFAULT_STATUS_ICON, STATUS_ICONS } from './statusIcons.ts';
import type { AppointmentStatusLabel } from './statusLabels.ts';

const SIZES = {
  s: { width: '200', height: '200', borderRadius: 'sm' },
  m: { width: '500', height: '500', borderRadius: 'm' },
} as const;
/**
 * Needs the same keys as `SIZES`, as one `size` looks up both.
 */
const ICON_SIZES = { s: 'xs', m: 'm' } as const;

interface StatusMarkProps {
  label: Pick<AppointmentStatusLabel, 'icon' | 'colors'>;
  size?: keyof typeof SIZES;
}

/** An appointment status as its icon, in its colour. */
export function StatusMark({ label, size = 'm' }: StatusMarkProps) {
  const { background, text } = label.colors.punch;
  // An icon name that isn't in the table gets the default icon, so the mark is never empty.
  const ItsIcon = STATUS_ICONS[label.icon] ?? DEFAULT_STATUS_ICON;
  // Built during the render because the background comes from the label. Any `text` other than
  // "light" gives a dark icon.
  const mark = css({
    display: 'grid',
    placeItems: 'center',
    flex: 'none',
    ...SIZES[size],
    background,
    color: text === 'light' ? '[#fff]' : '[#0d0d0d]',
  });
  return (
    <span className={mark}>
      <ItsIcon size={ICON_SIZES[size]} />
    </span>
  );
}
