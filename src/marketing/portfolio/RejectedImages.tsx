/*
 * Tells people that some pictures were turned down, in two parts: an alert that stays on the page,
 * and a dialog with the pictures and a link to the guidelines. Neither keeps state. The parent
 * opens the dialog when the alert calls onViewRejected and closes it on onClose.
 */
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __, html__ } from '#src/marketing/texts.ts';

/**
 * The pictures stay in one row that scrolls sideways, however many there are.
 */
const strip = css({ display: 'flex', gap: '150', overflowX: 'auto', paddingBlock: '100' });
/**
 * Without flex none, the pictures would shrink to fit the row instead of making it scroll. Ten of
 * them need 1600 pixels plus the gaps.
 */
const thumbnail = { flex: 'none', width: '[160px]' } as const;

export const RejectedImagesAlert = ({ onViewRejected }: { onViewRejected: () => void }) => (
  <Callout
    role="alert"
    variant="warning"
    hasIcon={false}
    description={__('Some images couldn’t be added as they didn’t meet our guidelines')}
    suffix={
      <Button variant="secondary" onAction={onViewRejected}>
        {__('View')}
      </Button>
    }
  />
);

interface RejectedImagesModalProps {
  isOpen: boolean;
  /**
   * The addresses double as React keys, so each should occur once in the list.
   */
  rejectedImageUrls: readonly string[];
  onClose: () => void;
  /**
   * Where the link in the header leads. The help page is used when this is left out.
   */
  reviewGuidelinesUrl?: string;
}

/**
 * The dialog can be rendered while closed and without pictures, as isOpen alone decides whether it
 * shows. With an empty list the body is left out, and the header and the button remain.
 */
export const RejectedImagesModal = ({
  isOpen,
  rejectedImageUrls,
  onClose,
  reviewGuidelinesUrl = HELP_CENTER_LINKS.IMAGE_GUIDELINES,
}: RejectedImagesModalProps) => (
  <Modal
    isOpen={isOpen}
    title={__('Some images couldn’t be added')}
    size="wide"
    mobileHeight="hug"
    compactHeader
    onClose={onClose}
  >
    <Modal.Header
      description={html__(
        'Your upload included images that don’t meet our image guidelines. <a>Review guidelines</a>',
        {},
        { a: (text) => <Link text={text} linkTo={reviewGuidelinesUrl} isExternal /> },
      )}
    />
    {rejectedImageUrls.length > 0 && (
      <Modal.Body>
        <Modal.Body.Section>
          <div className={strip}>
            {rejectedImageUrls.map((url, index) => (
              <Image
                key={url}
                src={url}
                alt={__('Photo %{number}', { number: index + 1 })}
                ratio="1x1"
                fit="cover"
                fitPosition="center"
                borderRadius="m"
                css={thumbnail}
              />
            ))}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    )}
    <Modal.Footer align="end">
      <Button onAction={onClose}>{__('I understand')}</Button>
    </Modal.Footer>
  </Modal>
);
