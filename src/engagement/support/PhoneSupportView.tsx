/*
 * Shows the support number and a short-lived code that the caller reads out to identify
 * themselves. One hook loads the number with any code that already exists, a second creates a new
 * code on request, and a third takes both codes and tells which one counts and for how long. The
 * view then switches between a button and the running code. A second view stands in when no code
 * could be created and leads on to email.
 */
import { buildPhoneLink } from '#src/core/paths/contactLinks.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { __ } from '#src/engagement/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { useGenerateOtp, useOtpExpiry, useSupportPhoneNumber } from './phoneSupport.ts';
import { PhoneSupportSkeleton, SUPPORT_EMAIL_PATH } from './supportFrames.tsx';

/**
 * The marks by which tests and tools find the parts of both views. A change here has to be made in
 * whatever looks for them too.
 */
export const PHONE_SUPPORT_QA = {
  ROOT: 'phone-support',
  TITLE: 'phone-support-title',
  DESCRIPTION: 'phone-support-description',
  SUPPORT_NUMBER: 'phone-support-support-number',
  GENERATE_BTN: 'phone-support-support-generate',
  OTP: 'phone-support-support-otp',
  OTP_ERROR_MODAL: 'otp-not-available-modal',
} as const;

const card = css({ display: 'grid', gap: '300', padding: '300' });
const part = css({ display: 'grid', justifyItems: 'start', gap: '100' });
/**
 * Digits of equal width keep the code from shifting, and the spacing makes it easier to read aloud
 * one by one.
 */
const digits = css({ letterSpacing: '[0.15em]', fontVariantNumeric: 'tabular-nums' });

/** 75 seconds are "1:15". */
const formatSeconds = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

export function PhoneSupportView() {
  const { fetching, error, supportNumber, existingOtp, retry } = useSupportPhoneNumber();
  // Renamed because `fetching` above already stands for loading the number. This one affects just
  // the button, so creating a code doesn't bring the skeleton back.
  const { fetchOtp, fetching: isGenerating, generatedOtp } = useGenerateOtp();
  // Both sources go in, so a code from an earlier visit is shown again while it is valid and the
  // person needn't create another.
  const { otpExpired, otp, secondsLeft } = useOtpExpiry({ existingOtp, generatedOtp });

  // Must come before the check for the number: while loading there is no number yet, and the view
  // would show a failure.
  if (fetching)
    return (
      <Drawer.Body isPadded>
        <PhoneSupportSkeleton />
      </Drawer.Body>
    );
  // An answer without a number counts as a failure too, since there is nothing to call. `error`
  // may be empty then, and `onRetry` loads again.
  if (error || !supportNumber)
    return (
      <Drawer.Body isPadded>
        <LoadFailure error={error} onRetry={retry} />
      </Drawer.Body>
    );
  // The number stays visible in both cases; only the lower part depends on `otpExpired`. Without a
  // valid code there is the button, otherwise the code and its remaining time: 605 seconds show as
  // "10:05", because 605 / 60 rounds down to 10 and the remaining 5 is padded to two digits. The
  // code is set left to right, so that its characters keep their order in right-to-left languages
  // as well.
  return (
    <Drawer.Body isPadded qaType={PHONE_SUPPORT_QA.ROOT}>
      <Text color="neutralFaded" qaType={PHONE_SUPPORT_QA.DESCRIPTION}>
        {__('Call us and give your support code. It tells our specialist who you are.')}
      </Text>
      <Card variant="outlined">
        <div className={card}>
          <div className={part}>
            <Text font="body-s-semibold" qaType={PHONE_SUPPORT_QA.TITLE}>
              {__('Support number')}
            </Text>
            <LinkButton
              linkTo={buildPhoneLink(supportNumber)}
              target="_self"
              isExternal
              qaType={PHONE_SUPPORT_QA.SUPPORT_NUMBER}
            >
              <TextPhoneNumber font="header-m-semibold">{supportNumber}</TextPhoneNumber>
            </LinkButton>
          </div>
          <div className={part}>
            <Text font="body-s-semibold">{__('Your support code')}</Text>
            {otpExpired ? (
              <>
                <Text color="neutralFaded">{__('Each code is valid for 10 minutes.')}</Text>
                <Button
                  variant="secondary"
                  isPending={isGenerating || undefined}
                  qaType={PHONE_SUPPORT_QA.GENERATE_BTN}
                  onAction={fetchOtp}
                >
                  {__('Get a code')}
                </Button>
              </>
            ) : (
              <>
                <Text font="header-m-semibold" dir="ltr" className={digits} qaType={PHONE_SUPPORT_QA.OTP}>
                  {otp}
                </Text>
                <Text color="neutralFaded" tabularDigits>
                  {__('Valid for another %{time}', { time: formatSeconds(secondsLeft) })}
                </Text>
              </>
            )}
          </div>
        </div>
      </Card>
    </Drawer.Body>
  );
}

/** Shown if no code could be created. */
export function CodeUnavailableView() {
  // Moves to the email form inside the same drawer, so the page underneath stays where it is.
  const { navigateToInDrawer } = useDrawerNavigation();
  return (
    <Drawer.Body isPadded qaType={PHONE_SUPPORT_QA.OTP_ERROR_MODAL}>
      <EmptyState
        about="failed"
        header={__('We couldn’t create a support code')}
        description={__('Try again in a few minutes, or email us.')}
      />
      <RowLink
        icon={MailIcon}
        label={__('Send an email')}
        onAction={() => navigateToInDrawer(SUPPORT_EMAIL_PATH)}
      />
    </Drawer.Body>
  );
}
