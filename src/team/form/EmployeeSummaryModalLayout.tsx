/*
 * Lays out the modal that follows saving a team member, in two phases driven by `isFinished`. It
 * opens wide with a start image and the title; a timer then either swaps in the finish image with
 * the description, children and footer, or closes the modal if the summary is skipped. The caller
 * supplies the contents and `onClose`, which serves both the user's closing and the automatic one.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { type SlideContent, VerticalSlide } from '#src/design-system/motion/Slide.tsx';
import { IconSplash } from '#src/design-system/splash/IconSplash.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * Milliseconds until the summary replaces the opening image.
 */
const START = 1000;
/**
 * Milliseconds until the modal closes by itself; used only when the summary is skipped.
 */
const WITHOUT_SUMMARY = 2000;

const content = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '300',
  width: 'fullWidth',
  maxWidth: '[600px]',
  marginInline: 'auto',
  paddingBlock: '[16px 32px]',
  textAlign: 'center',
});
const words = css({ display: 'grid', gap: '100' });
const column = css({ display: 'grid', gap: '250', padding: '300', tablet: { padding: '500' } });

/**
 * The slide's ref and props must reach a real element, hence the div around the icon.
 */
const image = (id: string, icon: DesignIconComponent): { id: string; content: SlideContent } => ({
  id,
  content: ({ ref, passedProps }) => (
    <div ref={ref} {...passedProps}>
      <IconSplash.Icon icon={icon} />
    </div>
  ),
});
/**
 * The ids have to match the values given to `itemToShow` below.
 */
const IMAGES = [image('start', UserPlusIcon), image('finish', CheckBoldIcon)];

export const SummaryCard = ({ children }: { children: ReactNode }) => (
  <Card variant="outlined" borderRadius="l" css={{ width: 'fullWidth', textAlign: 'start' }}>
    <div className={column}>{children}</div>
  </Card>
);

interface EmployeeSummaryModalLayoutProps {
  title: string;
  description?: ReactNode;
  children?: ReactNode;
  /** Buttons. */
  footer?: ReactNode;
  qaType?: string;
  /** Only confirms that it is done, and closes automatically. */
  skipSummaryStep?: boolean;
  onClose: () => void;
}

/** Shows an animation first, then the next steps. */
export function EmployeeSummaryModalLayout({
  title,
  description,
  children,
  footer,
  qaType,
  skipSummaryStep = false,
  onClose,
}: EmployeeSummaryModalLayoutProps) {
  // Only ever goes from false to true, and stays false if the summary is skipped, so the
  // description, children and footer never show in that case.
  const [isFinished, setIsFinished] = useState(false);
  // An effect event sees the latest `onClose` without being a dependency. A parent that passes a
  // new function on each render therefore doesn't restart the timer.
  const goOn = useEffectEvent(() => (skipSummaryStep ? onClose() : setIsFinished(true)));
  useEffect(() => {
    const timer = setTimeout(goOn, skipSummaryStep ? WITHOUT_SUMMARY : START);
    // Stops the timer when the modal unmounts, so `onClose` isn't called again after the user has
    // already closed it.
    return () => clearTimeout(timer);
  }, [skipSummaryStep]);

  return (
    <Modal
      isOpen
      isTitleHidden
      title={title}
      size={isFinished ? 'default' : 'wide'}
      qaType={qaType}
      onClose={onClose}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={content}>
            <IconSplash
              size={isFinished ? '5xl' : '6xl'}
              icon={
                <VerticalSlide
                  items={IMAGES}
                  itemToShow={isFinished ? 'finish' : 'start'}
                  isNext={() => true}
                  distance="150%"
                />
              }
            />
            <div className={words}>
              <Text as="h2" font="header-m-semibold">
                {title}
              </Text>
              {isFinished && description && <Text color="neutralFaded">{description}</Text>}
            </div>
            {isFinished && children}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      {isFinished && footer && (
        <Modal.Footer>
          <Modal.Footer.Content>{footer}</Modal.Footer.Content>
        </Modal.Footer>
      )}
    </Modal>
  );
}
