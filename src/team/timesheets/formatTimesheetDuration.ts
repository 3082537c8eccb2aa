import { __, n__ } from '#src/team/texts.ts';

const unitTexts = ([days = 0, hours = 0, minutes = 0, seconds = 0]: readonly number[], isShort: boolean) => ({
  daysText: n__('%{count}d', '%{count}d', days),
  hoursText: n__('%{count}h', '%{count}h', hours),
  minutesText: isShort ? n__('%{count}m', '%{count}m', minutes) : n__('%{count}min', '%{count}min', minutes),
  secondsText: n__('%{count}s', '%{count}s', seconds),
});

type UnitTexts = ReturnType<typeof unitTexts>;

/** A text for each combination of units, because their order may differ by language. */
const TEMPLATES: Record<string, (texts: UnitTexts) => string> = {
  dhms: (texts) => __('%{daysText} %{hoursText} %{minutesText} %{secondsText}', texts),
  dhs: (texts) => __('%{daysText} %{hoursText} %{secondsText}', texts),
  ds: (texts) => __('%{daysText} %{secondsText}', texts),
  dhm: (texts) => __('%{daysText} %{hoursText} %{minutesText}', texts),
  dh: (texts) => __('%{daysText} %{hoursText}', texts),
  dm: (texts) => __('%{daysText} %{minutesText}', texts),
  d: ({ daysText }) => daysText,
  hms: (texts) => __('%{hoursText} %{minutesText} %{secondsText}', texts),
  hm: (texts) => __('%{hoursText} %{minutesText}', texts),
  h: ({ hoursText }) => hoursText,
  ms: (texts) => __('%{minutesText} %{secondsText}', texts),
  m: ({ minutesText }) => minutesText,
  s: ({ secondsText }) => secondsText,
};

/** These combinations are written without seconds, even if seconds were requested. */
const TOO_LONG_FOR_SECONDS = ['dms', 'hs', 'h', 'm'];

/** "1h 30min", or to the second "1m 5s". */
export function formatTimesheetDuration(milliseconds: number, withSeconds = false): string {
  const total = Math.floor(milliseconds / 1000);
  const counts = [total / 86_400, (total / 3600) % 24, (total / 60) % 60, total % 60].map(Math.floor);
  const units = [...'dhms'].filter((_, index) => counts[index]).join('');
  if (withSeconds && !TOO_LONG_FOR_SECONDS.includes(units)) {
    // Hours and minutes are shown with seconds, even if those are 0.
    const shown = units === 'hm' ? 'hms' : units || 's';
    return TEMPLATES[shown]!(unitTexts(counts, true));
  }
  const shown = units.replace('s', '');
  if (!shown) return total > 0 ? __('< 1min') : __('0min');
  return TEMPLATES[shown]!(unitTexts(counts, false));
}
