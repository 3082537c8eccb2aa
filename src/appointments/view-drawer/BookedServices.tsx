import type { CSSProperties } from 'react';
import type { AppointmentSummary, SummaryBooking } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/calendar/shared/appointmentColors.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { businessClock } from './businessClock.ts';

const LINE = '1px solid var(--color-border-neutral-faded)';
const card = css({ overflow: 'hidden', border: LINE, borderRadius: 'l' });
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  columnGap: '200',
  padding: '[12px 16px]',
  borderInlineStart: '3px solid var(--edge)',
  '&:not(:first-child)': { borderBlockStart: LINE },
});
const secondLine = css({ gridColumn: '1 / -1' });
const bundleHead = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '[8px 16px]',
  background: 'background.neutralFaded',
});

/** What was booked, at which time and with whom. A bundle's services share a card, and so do all the others. */
export function BookedServices({ appointment }: { appointment: AppointmentSummary }) {
  const cards = Map.groupBy(appointment.bookings, ({ packageInstance }) => packageInstance?.id ?? '');
  return [...cards].map(([key, bookings]) => {
    const bundle = bookings[0]!.packageInstance;
    return (
      <div key={key} className={card}>
        {bundle && (
          <div className={bundleHead}>
            <StackIcon size="s" />
            <Text font="body-xs-medium" overflow="ellipsis">
              {__('Bundle: %{name}', { name: bundle.name })}
            </Text>
          </div>
        )}
        {bookings.map((booking) => (
          <BookedService key={booking.id} booking={booking} appointment={appointment} />
        ))}
      </div>
    );
  });
}

function describeBooking(booking: SummaryBooking, appointment: AppointmentSummary): string {
  const { startDatetime, endDatetime, employee, employeeRequested, resources } = booking;
  const { at, timeFormat } = businessClock(appointment);
  const time = formatTimeRange(at(startDatetime), at(endDatetime), { timeFormat });
  const values = { time, name: employee?.fullName ?? '' };
  const withWhom = employeeRequested
    ? __('%{time} with %{name} (requested)', values)
    : __('%{time} with %{name}', values);
  return [employee ? withWhom : time, ...resources.map(({ name }) => name)].join(' · ');
}

function describeAddOn({ durationInSeconds, quantity }: SummaryBooking['serviceAddOns'][number]): string {
  if (!durationInSeconds) return __('Add-on');
  return __('%{duration} add-on', { duration: formatDuration({ seconds: durationInSeconds * quantity }) });
}

function BookedService({
  booking,
  appointment,
}: {
  booking: SummaryBooking;
  appointment: AppointmentSummary;
}) {
  const { service, servicePricingLevelName: variant, price, priceType, serviceAddOns } = booking;
  const edge = tokenValue('colors', `custom.${APPOINTMENT_COLOR_KEYS[service.appointmentColor]}.default`);
  return (
    <>
      <Line
        edge={edge}
        name={variant && variant !== service.name ? `${service.name} · ${variant}` : service.name}
        description={describeBooking(booking, appointment)}
        price={price}
        priceType={PRICE_TYPE[priceType]}
      />
      {serviceAddOns.map((addOn) => (
        <Line
          key={addOn.id}
          edge={edge}
          name={
            addOn.quantity > 1
              ? __('%{quantity} × %{name}', { quantity: addOn.quantity, name: addOn.name })
              : addOn.name
          }
          description={describeAddOn(addOn)}
          price={addOn.totalPrice}
        />
      ))}
    </>
  );
}

interface LineProps {
  edge: string;
  name: string;
  description: string;
  price: string;
  priceType?: string;
}

const Line = ({ edge, name, description, price, priceType }: LineProps) => (
  <div className={row} style={{ '--edge': edge } as CSSProperties}>
    <Text font="body-s-semibold" overflow="break">
      {name}
    </Text>
    <Price font="body-s-semibold" price={price} priceType={priceType} />
    <Text font="body-xs-regular" color="neutralFaded" className={secondLine}>
      {description}
    </Text>
  </div>
);
