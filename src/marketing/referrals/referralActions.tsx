/*
 * Offers three ways to pass on an invite link: copying, sharing and a QR code, each as a row built
 * on `ReferralActionRow`. The row only starts an action, and the actions deal with their own
 * results. Sharing appears in the phone app or where the browser has `navigator.share`. The QR
 * code opens in a modal with a route of its own, from which it can also be saved.
 */
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { shareContent } from '#src/core/phone/phoneScreens.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { QrCodeIcon } from '#src/design-icons/QrCodeIcon.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/marketing/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { QrCode } from '#src/shared-ui/qr-code/QrCode.tsx';
import { saveQrCode } from '#src/shared-ui/qr-code/drawQrCode.ts';

interface ReferralActionRowProps {
  label: string;
  icon: DesignIconComponent;
  /**
   * May return a promise, which the row doesn't wait for.
   */
  onAction: () => unknown;
  qaType: string;
}

/**
 * `void` drops the result, so a rejection would go unhandled. An action has to catch its own, as
 * `withOutcome` or a `catch` does for the ones here.
 */
export const ReferralActionRow = ({ label, icon: Icon, onAction, qaType }: ReferralActionRowProps) => (
  <ListItem variant="lower" qaType={qaType} onAction={() => void onAction()}>
    <ListItem.Content css={{ alignSelf: 'center' }}>
      <ListItem.Content.Label as="p" font="header-xs-semibold" label={label} />
    </ListItem.Content>
    <ListItem.Suffix rightSection={<Icon size="l" />} />
  </ListItem>
);

/**
 * Browsers can refuse access to the clipboard, so the failure message points to copying by hand.
 */
export const CopyReferralLinkAction = ({ link }: { link: string }) => (
  <ReferralActionRow
    label={__('Copy link')}
    icon={CopyIcon}
    qaType="copy-link-button"
    onAction={() =>
      withOutcome(copyToClipboard(link), {
        done: __('Link copied'),
        failed: __('We couldn’t copy the link. Please select it and copy it yourself.'),
      })
    }
  />
);

/**
 * `text` and `link` are handed over separately, so the text needn't contain the address.
 */
interface ShareProps {
  link: string;
  text: string;
  dialogTitle: string;
}

/** Nothing where the device has no share sheet. */
export const ShareReferralLinkAction = ({ link, text, dialogTitle }: ShareProps) =>
  (isPhoneApp() || 'share' in navigator) && (
    <ReferralActionRow
      label={__('Share link')}
      icon={ShareNetworkIcon}
      qaType="share-link-button"
      // Closing the share sheet is no error.
      onAction={() => shareContent({ text, url: link, dialogTitle }).catch(() => {})}
    />
  );

function ReferralQrCode({ link, closeModal }: { link: string } & RoutedModalProps) {
  // The modal isn't closed afterwards, so after a failure the button is still there to try again.
  const save = () =>
    withOutcome(saveQrCode(link, `Quorvel ${__('QR code')}`), {
      done: __('QR code saved'),
      failed: __('The QR code couldn’t be saved. Please try again.'),
    });
  // `isOpen` is fixed because the route decides whether this is mounted at all. Closing therefore
  // goes through `closeModal`.
  return (
    <Modal isOpen title={__('QR code')} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <QrCode link={link} size={280}>
            <Button variant="secondary" icon={DownloadIcon} iconPosition="left" onAction={save}>
              {__('Save QR code')}
            </Button>
          </QrCode>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
/**
 * Created once for the module, so that the row's `navigateTo` and the rendered `Route` belong to
 * the same modal.
 */
const QrCodeModal = createModalRoute(ReferralQrCode, 'qrcode');

/**
 * The `Route` has to be rendered beside the row: `navigateTo` carries no link, and the modal gets
 * it from here.
 */
export const ReferralQrCodeAction = ({ link }: { link: string }) => (
  <>
    <ReferralActionRow
      label={__('Generate QR code')}
      icon={QrCodeIcon}
      qaType="generate-qr-code-button"
      onAction={() => QrCodeModal.navigateTo()}
    />
    <QrCodeModal.Route link={link} />
  </>
);
