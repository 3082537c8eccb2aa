/*
 * Gives the design system's full-screen modal the older kit's props. The root chooses the ground,
 * the header adds a back button and a subtitle, and the content decides between padding and
 * reaching the edges. No state is kept here: whether the modal is open, and what going back does,
 * is up to the caller. The parts are reached as properties of `ModalFullScreen`.
 */
import type { ComponentProps, ReactNode, Ref } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { getFlexClassNames, type LegacyFlexProps } from '#src/shared-ui/legacy-layout/getFlexClassNames.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { MobileFooter, type MobileFooterProps } from './MobileFooter.tsx';

/**
 * A `variant` passed directly wins over the one worked out from `background`, because the other
 * props are spread after it.
 */
type ModalFullScreenProps = ComponentProps<typeof FullScreenModal> & {
  /** Any value other than "white" gives the page's faded colour. */
  background?: string;
};

/** Open while mounted, unless `isOpen` says otherwise. `onClose` is called on Escape. */
export const ModalFullScreen = ({ isOpen = true, background = 'white', ...rest }: ModalFullScreenProps) => (
  <FullScreenModal isOpen={isOpen} variant={background === 'white' ? 'page' : 'pageFaded'} {...rest} />
);
ModalFullScreen.displayName = 'Quorvel.ModalFullScreen';

type HeaderProps = ComponentProps<typeof FullScreenModal.Header> & {
  subtitle?: ReactNode;
  /**
   * Without it, the header has no back button.
   */
  onBack?: () => unknown;
  buttons?: ReactNode;
};

/**
 * The subtitle has no place of its own in the design system's header, so it goes into the title as
 * a block-level span on a second line. The remaining props are spread last, so a `prefix` or
 * `suffix` given directly replaces the back button or the `buttons`.
 */
const Header = ({ title, subtitle, onBack, buttons, ...rest }: HeaderProps) => (
  <FullScreenModal.Header
    suffix={buttons}
    prefix={
      onBack && (
        <Button
          variant="tertiary"
          size="l"
          isCompact
          isLabelHidden
          icon={ArrowLeftIcon}
          onAction={onBack}
          qaType="go-back-modal-button"
        >
          {__('Back')}
        </Button>
      )
    }
    title={
      <>
        {title}
        {subtitle && (
          <Text
            as="span"
            font="body-xs-regular"
            color="neutralFaded"
            overflow="ellipsis"
            css={{ display: 'block' }}
          >
            {subtitle}
          </Text>
        )}
      </>
    }
    {...rest}
  />
);
Header.displayName = 'Quorvel.ModalFullScreen.Header';

interface ContentProps extends Pick<LegacyFlexProps, 'flex' | 'grow'> {
  /** Extends to the screen's edges. */
  mobileLayout?: boolean;
  className?: string;
  ref?: Ref<HTMLDivElement>;
  children?: ReactNode;
}

/**
 * Left out with `mobileLayout`, together with the side padding, so that the children can draw
 * right up to the edges.
 */
const breathing = css({ paddingBlock: '[16px 40px]' });

/**
 * `grow={false}` and no `grow` both leave `isFullHeight` unset, but they differ in
 * `getFlexClassNames`, which has a class for false. The `ref` travels in the remaining props to
 * the container.
 */
const FullScreenModalContent = ({ mobileLayout, flex, grow, className, ...rest }: ContentProps) => (
  <FullScreenModal.Container
    qaType="modal-content"
    hasSidePadding={!mobileLayout}
    isFullHeight={grow ? true : undefined}
    className={cx(!mobileLayout && breathing, getFlexClassNames({ flex, grow }), className)}
    {...rest}
  />
);
FullScreenModalContent.displayName = 'Quorvel.ModalFullScreen.FullScreenModalContent';

/**
 * Wrapped, so that the display name below doesn't rename the shared `MobileFooter`.
 */
const ModalFullScreenMobileFooter = (props: MobileFooterProps) => <MobileFooter {...props} />;
ModalFullScreenMobileFooter.displayName = 'Quorvel.ModalFullScreen.ModalFullScreenMobileFooter';

ModalFullScreen.Header = Header;
ModalFullScreen.FullScreenModalContent = FullScreenModalContent;
ModalFullScreen.ModalFullScreenMobileFooter = ModalFullScreenMobileFooter;
