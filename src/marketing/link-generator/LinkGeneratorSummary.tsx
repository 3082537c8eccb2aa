/*
 * Shows the finished link with its QR code and the ways to pass it on. Two addresses run through
 * it side by side: the plain link is shown, copied, shared and mailed, while the QR code link is
 * only drawn and saved as a picture. Copying and saving report success or failure through
 * withOutcome. Which buttons and notices appear depends on the flow type, the device, the user's
 * permissions and whether an email template was given.
 */
import { type ReactNode, useEffect } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { logInfo } from '#src/core/monitoring/reportError.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { shareContent } from '#src/core/phone/phoneScreens.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { beginEmail } from '#src/marketing/email-campaign/beginEmail.ts';
import { __ } from '#src/marketing/texts.ts';
import type { CampaignTemplateId } from '#src/marketing/wire.ts';
import { saveQrCode } from '#src/shared-ui/qr-code/drawQrCode.ts';
import { QrCode } from '#src/shared-ui/qr-code/QrCode.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { NotPublishedNotice } from './NotPublishedNotice.tsx';

/**
 * The minmax with a zero minimum lets the column become narrower than its content. A plain 1fr
 * would let a long link stretch the card.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200', padding: '250' });
const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

/**
 * Logs once when the summary appears and again only if the flow type changes, because the effect
 * depends on nothing else. Without a flow type it logs nothing.
 */
function useFlowCompletedLog(flowType: string | undefined) {
  useEffect(() => {
    if (flowType) logInfo(`[LinkGenerator] Flow completed - ${flowType}`);
  }, [flowType]);
}

// Closing the share sheet is no error.
const share = (url: string) => shareContent({ url, dialogTitle: __('Share link') }).catch(() => {});

interface LinkGeneratorSummaryProps {
  subtitle: string;
  /**
   * Decides whether the notice about unpublished locations can appear, and is the name written to
   * the log.
   */
  flowType: LinkGeneratorType;
  link: string;
  /**
   * Kept apart from the plain link because it carries the mark of a scan. Copying or mailing this
   * one would make ordinary visits look like scans.
   */
  qrCodeLink: string;
  /**
   * Runs when the user presses Done, which is the submit button of this last step.
   */
  onClose: () => unknown;
  /** Of the mail that can bring the link to clients. */
  emailTemplate?: CampaignTemplateId;
  /** The link's name in that email. */
  name?: string;
  /** What the link leads to. */
  children?: ReactNode;
}

/** The finished link, to copy, to share and to print. */
export function LinkGeneratorSummary({
  subtitle,
  flowType,
  link,
  qrCodeLink,
  onClose,
  emailTemplate,
  name,
  children,
}: LinkGeneratorSummaryProps) {
  // The email button needs both this permission and a template, so a flow without a template
  // doesn't show it to anybody.
  const { marketing } = usePermissions();
  useFlowCompletedLog(flowType);
  const copy = () =>
    withOutcome(copyToClipboard(link), {
      done: __('Link copied'),
      failed: __('We couldn’t copy the link. Please select it and copy it yourself.'),
    });
  // The picture is named after the link if there is a name. Filtering first avoids a trailing
  // space: in English the result is "QR code Gold" for the name "Gold", and just "QR code" without
  // one.
  const save = () =>
    withOutcome(saveQrCode(qrCodeLink, [__('QR code'), name].filter(Boolean).join(' ')), {
      done: __('QR code saved'),
      failed: __('The QR code couldn’t be saved. Please try again.'),
    });
  // The notice is limited to the menu and services flows, as these lead to bookings. The share
  // button appears in the phone app or where the browser has the Web Share API. The link field is
  // read-only but can still be selected by hand, which the message for a failed copy relies on,
  // and it reads left to right in any language.
  return (
    <WizardStepFrame
      title={__('Your link is ready')}
      subtitle={subtitle}
      goToNextButtonLabel={__('Done')}
      onSubmit={onClose}
    >
      {(flowType === TYPE.MENU || flowType === TYPE.SERVICES) && <NotPublishedNotice />}
      {children}
      <Card>
        <div className={column}>
          <TextField label={__('Link')} value={link} readOnly dir="ltr" qaType="booking-link" />
          <div className={buttons}>
            <Button icon={CopyIcon} iconPosition="left" onAction={copy}>
              {__('Copy link')}
            </Button>
            {(isPhoneApp() || 'share' in navigator) && (
              <Button
                variant="secondary"
                icon={ShareNetworkIcon}
                iconPosition="left"
                onAction={() => share(link)}
              >
                {__('Share')}
              </Button>
            )}
            {emailTemplate && marketing && (
              <Button
                variant="secondary"
                icon={MailIcon}
                iconPosition="left"
                onAction={() => beginEmail(emailTemplate, { link, name })}
              >
                {__('Send by email')}
              </Button>
            )}
          </div>
        </div>
      </Card>
      <Card>
        <div className={column}>
          <QrCode link={qrCodeLink} size={240}>
            <Text color="neutralFaded" align="center">
              {__('Print it for your mirrors, window or business cards.')}
            </Text>
            <Button variant="secondary" icon={DownloadIcon} iconPosition="left" onAction={save}>
              {__('Save QR code')}
            </Button>
          </QrCode>
        </div>
      </Card>
    </WizardStepFrame>
  );
}
