import type { ReactNode } from 'react';
import { __, html__ } from '#src/appointments/texts.ts';
import { changeClient } from '#src/clients/shared/clientWrites.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';

interface NoticeProps {
  customerId: string;
  /** Reads anew what the notice belongs to. */
  onSaved: () => unknown;
}

type EmailNoticeProps = NoticeProps & { email: string };
/** `isClaimed`: whoever has booked with this address may be somebody else, and hears of the visit. */
type BookedNoticeProps = EmailNoticeProps & { isClaimed: boolean };

const saveEmail = ({ customerId, email, onSaved }: EmailNoticeProps, done: string) =>
  withOutcome(changeClient(customerId, { email, isEmailConfirmed: true }).then(onSaved), {
    done,
    failed: __('We couldn’t save the email. Please try again.'),
  });

interface AddressNoticeProps {
  qaType: string;
  title: string;
  description: ReactNode;
  /** What the team presses once they have asked the client. */
  label: string;
  onAction: () => unknown;
}

const AddressNotice = ({ label, onAction, ...told }: AddressNoticeProps) => (
  <Callout {...told}>
    <Button size="s" variant="secondary" onAction={onAction}>
      {label}
    </Button>
  </Callout>
);

/** Anybody can book in a client's name, so only the team decides whether a new address is the client's. */
export const TypedEmailNotice = ({ isClaimed, ...named }: BookedNoticeProps) => (
  <AddressNotice
    qaType="typed-email"
    title={__('Booked with another email')}
    description={
      isClaimed
        ? __(
            '%{email} gets the messages about this appointment. Anyone can book in a client’s name, so ask them before you save it.',
            { email: named.email },
          )
        : __('%{email} gets the messages about this appointment, but isn’t in the client’s profile.', {
            email: named.email,
          })
    }
    label={__('Save to profile')}
    onAction={() => saveEmail(named, __('Email saved to the client’s profile.'))}
  />
);

/** Somebody else may have been first to type the client's number online, with an email address of their own. */
export const EmailToConfirmNotice = ({ isClaimed, ...named }: BookedNoticeProps) => (
  <AddressNotice
    qaType="email-to-confirm"
    title={__('Email not confirmed yet')}
    description={
      isClaimed
        ? __(
            '%{email} gets the messages about this appointment. Anyone can book in a client’s name, so ask them before you save it.',
            { email: named.email },
          )
        : __(
            '%{email} was entered online, so it may be someone else’s. Messages about this appointment only go there once you’ve asked the client.',
            { email: named.email },
          )
    }
    label={__('Confirm email')}
    onAction={() => saveEmail(named, __('Email confirmed.'))}
  />
);

/** The same with the email address of a client whom the salon knew before. */
export const NumberToConfirmNotice = ({ customerId, number, onSaved }: NoticeProps & { number: string }) => (
  <AddressNotice
    qaType="number-to-confirm"
    title={__('Number not confirmed yet')}
    description={html__(
      '%{number} was entered online, so it may be someone else’s. Messages about this appointment only go there once you’ve asked the client.',
      { number: <bdi dir="ltr">{number}</bdi> },
    )}
    label={__('Confirm number')}
    onAction={() =>
      withOutcome(
        changeClient(customerId, { contactNumber: number, isNumberConfirmed: true }).then(onSaved),
        { done: __('Number confirmed.'), failed: __('We couldn’t save the number. Please try again.') },
      )
    }
  />
);

/** Whoever joins the waitlist online can type another's name and number. */
export const WishEmailNotice = (named: EmailNoticeProps) => (
  <AddressNotice
    qaType="wish-email"
    title={__('Email not confirmed yet')}
    description={__(
      '%{email} gets the messages about this request. Anyone can join the waitlist in a client’s name, so ask them before you book.',
      { email: named.email },
    )}
    label={__('Save to profile')}
    onAction={() => saveEmail(named, __('Email saved to the client’s profile.'))}
  />
);
