/*
 * Offers a phone number to copy or to call.
 */
import { __ } from '#src/communication/texts.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { buildPhoneLink } from '#src/core/paths/contactLinks.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';

/**
 * Both outcomes are announced by withOutcome. The catch that follows only keeps a rejection from
 * going unhandled, so callers may ignore the promise, but they can't tell from it whether the copy
 * worked.
 */
export const copyNumber = (phoneNumber: string, done: string) =>
  withOutcome(copyToClipboard(phoneNumber), {
    done,
    failed: __('We couldn’t copy the number. Please select it and copy it yourself.'),
  }).catch(() => {});

/**
 * The number in the call label is isolated and set left to right, so that its plus sign and digits
 * keep their order within a right-to-left sentence.
 */
export const PhoneNumberActions = ({ phoneNumber }: { phoneNumber: string }) => (
  <Flex gap="100" wrap="wrap" justifyContent="center">
    <Button
      variant="secondary"
      shape="pill"
      icon={CopyIcon}
      iconPosition="left"
      onAction={() => copyNumber(phoneNumber, __('Number copied to clipboard'))}
    >
      {__('Copy number')}
    </Button>
    <Button
      variant="secondary"
      shape="pill"
      icon={PhoneIcon}
      iconPosition="left"
      linkTo={buildPhoneLink(phoneNumber)}
      isExternal
      target="_self"
    >
      {__('Call %{phoneNumber}', { phoneNumber: <bdi dir="ltr">{phoneNumber}</bdi> })}
    </Button>
  </Flex>
);
