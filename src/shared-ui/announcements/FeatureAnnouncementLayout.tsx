/*
 * Lays out an announcement in a modal that is open for as long as it is mounted, so the parent
 * closes it by no longer rendering it after `onClose`. The picture is built once and placed by
 * screen: above the text on a phone, in the modal's preview pane elsewhere. Header, text and
 * footer are the same in both cases. `TickList` hangs on the component and is meant to be passed
 * among its children.
 */
import type { ReactNode } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { BackdropGradient } from '#src/design-system/backgrounds/BackdropGradient.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * The base values draw a rounded box with a margin; from `tablet` up the corners are square and
 * the negative margin lets the picture reach 32px further on each side. `isolate` keeps any
 * stacking order inside the picture, and `overflow` clips the gradient to the corners.
 */
const picture = css({
  position: 'relative',
  isolation: 'isolate',
  flex: '1',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  minWidth: '0',
  minHeight: '[180px]',
  margin: '[0 20px 24px]',
  padding: '300',
  borderRadius: 'l',
  overflow: 'hidden',
  background: 'background.pageFaded',
  tablet: { alignSelf: 'stretch', margin: '[-32px]', borderRadius: 'none' },
});
const list = css({ display: 'grid', gap: '150', margin: '0', padding: '0', listStyle: 'none' });
/**
 * The zero minimum lets the text column shrink below its longest word instead of widening the
 * list.
 */
const item = css({ display: 'grid', gridTemplateColumns: '[24px minmax(0, 1fr)]', gap: '100' });

interface FeatureAnnouncementLayoutProps {
  title: string;
  /** Shown above the title: a `Tag` such as "New". */
  titleIcon?: ReactNode;
  description?: ReactNode;
  modalImage?: ReactNode;
  /** Replaces `modalImage` on a phone. */
  mobileImage?: ReactNode;
  primaryButton?: ReactNode;
  secondaryButton?: ReactNode;
  backdropGradientVariant?: 'blue' | 'purple';
  backdropGradientPosition?: 'top-right';
  backdropGradientBrightness?: 'subtle';
  qaType?: string;
  onClose: () => void;
  children?: ReactNode;
}

/** The layout of every announcement: what is new, its benefits, a picture, and a link. */
export function FeatureAnnouncementLayout(props: FeatureAnnouncementLayoutProps) {
  // The default applies only to `undefined`, so passing `null` as `mobileImage` gives a phone no
  // picture at all, while leaving it out repeats `modalImage`.
  const { title, titleIcon, description, modalImage, mobileImage = modalImage, qaType, onClose } = props;
  const { primaryButton, secondaryButton, children } = props;
  const isPhone = useIsMobile();
  const image = isPhone ? mobileImage : modalImage;
  const shown = image && (
    <div className={picture}>
      <BackdropGradient
        variant={props.backdropGradientVariant}
        position={props.backdropGradientPosition}
        brightness={props.backdropGradientBrightness}
      />
      {image}
    </div>
  );

  // The visible title is hidden from screen readers, because the modal already carries the same
  // title under `isTitleHidden` and it would be read twice.
  const content = (
    <>
      <Modal.Header />
      <Modal.Body>
        {isPhone && shown}
        <Modal.Body.Section>
          {titleIcon}
          <Text aria-hidden font="header-m-semibold" css={{ marginBlock: '100' }}>
            {title}
          </Text>
          {description && (
            <Text color="neutralFaded" mb="250">
              {description}
            </Text>
          )}
          {children}
        </Modal.Body.Section>
      </Modal.Body>
      {(primaryButton || secondaryButton) && (
        <Modal.Footer>
          <Modal.Footer.Content>
            {secondaryButton}
            {primaryButton}
          </Modal.Footer.Content>
        </Modal.Footer>
      )}
    </>
  );
  // Without a picture there is no pane, and the modal keeps its default size. On a phone the
  // picture is already in the body, so a pane would show it again.
  const hasPane = Boolean(shown) && !isPhone;
  return (
    <Modal
      isOpen
      isTitleHidden
      title={title}
      size={hasPane ? 'wider' : 'default'}
      mobileHeight="hug"
      qaType={qaType}
      onClose={onClose}
    >
      {hasPane ? <Modal.Preview preview={shown}>{content}</Modal.Preview> : content}
    </Modal>
  );
}

interface TickListProps {
  items: readonly ReactNode[];
  /** Numbered, for consecutive steps. */
  numbered?: boolean;
}

FeatureAnnouncementLayout.TickList = function TickList({ items, numbered = false }: TickListProps) {
  // An `ol` carries the order itself, so the drawn numbers, `index + 1`, are hidden from screen
  // readers.
  const List = numbered ? 'ol' : 'ul';
  return (
    <List className={list}>
      {items.map((text, index) => (
        <li key={index} className={item}>
          {numbered ? (
            <Text aria-hidden font="body-m-semibold" color="accent">
              {index + 1}
            </Text>
          ) : (
            <CheckIcon size="m" color="accent" />
          )}
          <Text>{text}</Text>
        </li>
      ))}
    </List>
  );
};
