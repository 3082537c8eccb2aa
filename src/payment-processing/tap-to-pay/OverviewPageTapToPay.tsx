// The introduction of a phone feature: one screen with a picture, a few words and what to do.
import { type ReactNode, useState } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { OverviewPage } from '#src/shared-ui/overview-page/OverviewPage.tsx';

/**
 * The content scrolls in here rather than in the whole modal, so the footer stays in view.
 */
const scroller = css({ display: 'flex', flexDirection: 'column', flexGrow: 1, overflowY: 'auto' });
/**
 * Sticks to the top of the scroller and lies above the content. The background appears only after
 * scrolling, when text starts to pass beneath the button.
 */
const top = recipe({
  base: { position: 'sticky', top: '0', zIndex: 1, padding: '100' },
  variants: { hasScrolled: { true: { background: 'background.base' } } },
});
const ground = css({
  display: 'grid',
  placeItems: 'center',
  padding: '300',
  borderRadius: 'l',
  background: 'background.accentFaded',
});
const words = css({ display: 'grid', gap: '150', padding: '250' });

interface ContentProps {
  title: ReactNode;
  description?: ReactNode;
  titleIcon?: ReactNode;
  isLoading?: boolean;
  children?: ReactNode;
}

/**
 * While loading, the skeleton replaces everything, the children included.
 */
const Content = ({ title, description, titleIcon, isLoading, children }: ContentProps) =>
  isLoading ? (
    <OverviewPage.Skeleton />
  ) : (
    <div className={words}>
      {titleIcon}
      <Text as="h1" font="header-l-semibold">
        {title}
      </Text>
      {description && <Text font="body-s-regular">{description}</Text>}
      {children}
    </div>
  );
Content.displayName = 'Quorvel.OverviewPageTapToPayMobile.Content';

interface MobileProps extends ContentProps {
  /** For screen readers. */
  name: string;
  image?: string;
  /** "image-top" shows the picture first, below a round "Close" button. By default it comes after the text. */
  mobileLayoutVariant?: 'default' | 'image-top';
  /**
   * Both buttons' props are spread after the defaults, so they can override size, width and the
   * secondary variant. Without either button there is no footer.
   */
  primaryButton?: ButtonProps;
  secondaryButton?: ButtonProps;
  /**
   * Called by the modal's own closing and by the round button alike.
   */
  onBack: () => unknown;
}

function Mobile({
  name,
  image,
  mobileLayoutVariant = 'default',
  primaryButton,
  secondaryButton,
  onBack,
  ...content
}: MobileProps) {
  // Changes only in the "image-top" layout, as the default one has no sticky bar to color.
  const [hasScrolled, setScrolled] = useState(false);
  // The empty `alt` hides the picture from screen readers as decoration. Without an image nothing
  // is drawn, not even the colored ground.
  const picture = image && (
    <div className={ground}>
      <img src={image} alt="" width={180} height={180} />
    </div>
  );
  // This layout drops the modal's header and draws its own "Close" button inside the scroller, so
  // exactly one of the two is present.
  const isImageTop = mobileLayoutVariant === 'image-top';
  // The modal is open for as long as it is mounted. `onBack` therefore has to make the parent stop
  // rendering it, or it stays on the screen.
  return (
    <Modal isOpen isTitleHidden title={name} mobileHeight="full" onClose={() => onBack()}>
      {!isImageTop && <Modal.Header />}
      <Modal.Body>
        <div
          className={scroller}
          onScroll={({ currentTarget }) => isImageTop && setScrolled(currentTarget.scrollTop > 0)}
        >
          {isImageTop && (
            <div className={top({ hasScrolled })}>
              <Button
                variant="tertiary"
                size="l"
                shape="circle"
                icon={CloseIcon}
                isLabelHidden
                onAction={onBack}
              >
                {__('Close')}
              </Button>
            </div>
          )}
          {isImageTop && picture}
          <Content {...content} />
          {!isImageTop && picture}
        </div>
      </Modal.Body>
      {(primaryButton || secondaryButton) && (
        <Modal.Footer>
          <Flex direction="vertical" gap="100" grow={1}>
            {secondaryButton && <Button variant="secondary" size="l" isFull {...secondaryButton} />}
            {primaryButton && <Button size="l" isFull {...primaryButton} />}
          </Flex>
        </Modal.Footer>
      )}
    </Modal>
  );
}
Mobile.displayName = 'Quorvel.OverviewPage.Mobile';

/**
 * `Content` is exported as well, so the words can be shown without the modal around them.
 */
export const OverviewPageTapToPay = { Mobile, Content };
