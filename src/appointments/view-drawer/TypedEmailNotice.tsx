import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { changeClient } from '#src/clients/shared/clientWrites.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';

interface TypedEmailNoticeProps {
  appointmentId: string;
  customerId: string;
  email: string;
  isClaimed: boolean;
}

/** Anybody can book in a client's name, so only the team decides whether a new address is the client's. */
export function TypedEmailNotice({ appointmentId, customerId, email, isClaimed }: TypedEmailNoticeProps) {
  const save = () =>
    withOutcome(
      changeClient(customerId, { email }).then(() =>
        appointmentQueryStore.fetchByIds({ appointmentId }, { skipCache: true }),
      ),
      {
        done: __('Email saved to the client’s profile.'),
        failed: __('We couldn’t save the email. Please try again.'),
      },
    );
  return (
    <Callout
      qaType="typed-email"
      title={__('Booked with another email')}
      description={
        isClaimed
          ? __(
              '%{email} gets the messages about this appointment. Anyone can book in a client’s name, so ask them before you save it.',
              { email },
            )
          : __('%{email} gets the messages about this appointment, but isn’t in the client’s profile.', {
              email,
            })
      }
    >
      <Button size="s" variant="secondary" onAction={save}>
        {__('Save to profile')}
      </Button>
    </Callout>
  );
}
