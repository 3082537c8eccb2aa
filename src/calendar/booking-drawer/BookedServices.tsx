/*
 * Lists the services of an appointment as rows in one bordered card, in the order in which the
 * bookings arrive. Each row shows the name and price, and below them the time and, if one is
 * assigned, the team member. The service's own color marks the row's leading edge.
 */
import type { CSSProperties } from 'react';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { clockRangeLabel, readClockMoment } from '#src/calendar/data/clockReading.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/calendar/shared/appointmentColors.ts';
import { __ } from '#src/calendar/texts.ts';
import type { BookedAppointment } from './useBookedAppointment.ts';

const card = css({
  overflow: 'hidden',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});
/**
 * The edge color comes from the `--edge` property that each row sets inline, because it depends on
 * data. The sibling rule draws a line only between rows, so a single service has none and the
 * first row doesn't double the card's border.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  columnGap: '200',
  padding: '[12px 16px]',
  borderInlineStart: '3px solid var(--edge)',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

/** What was booked, at which time and with whom. */
export function BookedServices({ bookings }: Pick<BookedAppointment, 'bookings'>) {
  const { formatPrice } = usePriceFormatter();
  return (
    <section>
      <Text as="h3" font="header-xs-semibold" mb="150">
        {__('Services')}
      </Text>
      <div className={card}>
        {bookings.map(({ id, service, employee, startDatetime, endDatetime, price, priceType }) => {
          // The service stores a color key of its own, which must be translated before it can name
          // a `custom` color token.
          const hue = APPOINTMENT_COLOR_KEYS[service.appointmentColor];
          const [start, end] = [readClockMoment(startDatetime), readClockMoment(endDatetime)];
          // The label is built from seconds, so only the clock times of start and end take part in
          // it, not their dates.
          const time = clockRangeLabel(start.seconds, end.seconds);
          return (
            <div
              key={id}
              className={row}
              style={{ '--edge': tokenValue('colors', `custom.${hue}.default`) } as CSSProperties}
            >
              <Text font="body-s-semibold">{service.name}</Text>
              <Text font="body-s-semibold" tabularDigits>
                {formatPrice({ price, priceType })}
              </Text>
              <Text font="body-xs-regular" color="neutralFaded">
                {employee ? __('%{time} with %{name}', { time, name: employee.fullName }) : time}
              </Text>
            </div>
          );
        })}
      </div>
    </section>
  );
}
