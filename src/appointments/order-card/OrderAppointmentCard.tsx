/*
 * Shows the appointment that belongs to an order as a small card with its start and a button that
 * opens it. The summary hook supplies the data, the error and the retry, and the card picks one of
 * four states from them: refused, failed, loading or loaded. The states share one frame, so the
 * title and layout stay the same as they change.
 */
import type { ReactNode } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const column = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'flex-start',
  gap: '25',
  padding: '[12px 16px]',
});

const OrderCard = ({ qaType, children }: { qaType?: string; children: ReactNode }) => (
  <Card qaType={qaType}>
    <div className={column}>
      <Text as="h3" font="body-s-semibold">
        {__('Appointment')}
      </Text>
      {children}
    </div>
  </Card>
);

/**
 * The props are spread last, so a caller can override these defaults. A css prop would replace the
 * margin and not merge with it.
 */
const Pill = (props: ButtonProps) => (
  <Button variant="secondary" size="s" shape="pill" css={{ marginBlockStart: '100' }} {...props} />
);

/**
 * Has the same qaType as the loaded card, so the card can be found by it before the summary
 * arrives.
 */
const OrderAppointmentCardSkeleton = ({ appointmentId }: { appointmentId: string }) => (
  <OrderCard qaType={`order-appointment-card-${appointmentId}`}>
    <Skeleton width={200} height={18} />
    <Pill isDisabled>{__('View appointment')}</Pill>
  </OrderCard>
);

const OrderAppointmentCardError = ({ onAction }: { onAction: () => unknown }) => (
  <OrderCard>
    <Text font="body-xs-regular" color="danger">
      {__('Error loading appointments info')}
    </Text>
    <Pill onAction={onAction}>{__('Reload appointments')}</Pill>
  </OrderCard>
);

export default function OrderAppointmentCard({ appointmentId }: { appointmentId: string }) {
  const { appointmentSummary: summary, error, retry } = useAppointmentSummary({ appointmentId });
  const { dayAndTime } = useBusinessFormats();
  // Tested before the general error, because a refusal gets an explanation without a reload
  // button.
  if (!summary && refusalOf(error))
    return (
      <OrderCard>
        <Text font="body-xs-regular" color="neutralFaded">
          {__('This appointment is on a calendar you can’t see, or it has been deleted.')}
        </Text>
      </OrderCard>
    );
  // Without a summary, an error leads to the retry card, and no error means that it is still
  // loading.
  if (!summary)
    return error ? (
      <OrderAppointmentCardError onAction={retry} />
    ) : (
      <OrderAppointmentCardSkeleton appointmentId={appointmentId} />
    );
  // A summary that is present wins over an error, so details already loaded stay visible if a
  // later request fails. The location in the click handler is the browser's global one, read at
  // the moment of the click.
  return (
    <OrderCard qaType={`order-appointment-card-${appointmentId}`}>
      <Text font="body-xs-regular" color="neutralFaded">
        {dayAndTime(summary.appointmentStart)}
      </Text>
      <Pill
        onAction={() => navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(location, summary.primaryBooking.id))}
      >
        {__('View appointment')}
      </Pill>
    </OrderCard>
  );
}
