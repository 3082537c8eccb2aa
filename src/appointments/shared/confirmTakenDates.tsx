/*
 * Asks whether to save a series although some of its dates are taken, and lists each obstacle with
 * its day and reason. The answer comes back as a boolean, so the caller needs no handling for a
 * refusal.
 */
import { formatDay } from '#src/appointments/booking-flow/useClock.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import type { TakenDate } from '#src/appointments/wire.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

/**
 * Functions, so that each text is translated when it is shown and not when the module loads. The
 * `Record` type makes the compiler demand a sentence for every reason.
 */
const REASONS: Record<TakenDate['reason'], (name: string) => string> = {
  CLOSED: () => __('The location is closed'),
  OFF: (name) => __('%{name} isn’t working', { name }),
  BUSY: (name) => __('%{name} is busy', { name }),
  TAKEN: (name) => __('%{name} isn’t available', { name }),
  UNOFFERED: (name) => __('%{name} isn’t offered', { name }),
};

/** Names every date of a series on which something is in the way. False if the person decides not to save. */
export async function confirmTakenDates(dates: readonly TakenDate[]): Promise<boolean> {
  // A date can have several obstacles. Three entries on two days give a title that says 2 dates,
  // above three rows.
  const count = new Set(dates.map(({ date }) => date)).size;
  const question = confirm({
    title: n__('%{count} date isn’t available', '%{count} dates aren’t available', count),
    content: __('You can still save the series and reschedule these appointments afterward.'),
    details: (
      <DescriptionList rowGap={8}>
        {dates.map(({ date, reason, name }) => (
          <DescriptionList.Item
            key={`${date} ${name}`}
            direction="row"
            title={formatDay(date, 'short')}
            description={REASONS[reason](name)}
          />
        ))}
      </DescriptionList>
    ),
    ctaLabel: __('Save anyway'),
    variant: 'warning',
  });
  // `confirm` rejects when the person declines. Any other rejection also ends as false, which
  // means not saving.
  return question.then(
    () => true,
    () => false,
  );
}
