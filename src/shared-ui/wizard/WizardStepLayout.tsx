import { type ReactNode, useEffect, useRef } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { SegmentedProgressBar } from '#src/design-system/feedback/SegmentedProgressBar.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { ModalFixedStructure } from '#src/design-system/modal/ModalFixedStructure.tsx';
import { FadeAnimation } from '#src/design-system/motion/FadeAnimation.tsx';
import { Layout } from '#src/design-system/page-layout/Layout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import type { WizardWidth } from '#src/design-system/wizard/WizardContainerContext.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { catchFocus } from './catchFocus.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const { Header, Container, Footer } = Modal.FullScreen;

export interface WizardStepLayoutProps {
  /** Shown above the title: the names of the steps. */
  trail?: ReactNode;
  title?: ReactNode;
  subtitle?: ReactNode;
  actionButtons?: readonly ButtonProps[];
  /** Replaces `actionButtons`, if they are already rendered elements. */
  buttons?: ReactNode;
  segmentsCompleted?: number;
  totalSegments?: number;
  /** The progress of the whole flow; by default the share of completed steps. */
  percentage?: number;
  /** Each new step fades in. */
  currentStepId?: string | number | null;
  backButton?: ButtonProps | false;
  /** Shown beside the body in the type "icon". */
  icon?: ReactNode;
  type?: 'default' | 'icon';
  width?: WizardWidth;
  showProgressBar?: boolean;
  /** The name of the whole flow, shown in the header. */
  flowName?: ReactNode;
  /** Further actions in the header: saving a draft, a menu. */
  options?: ReactNode;
  /** Stays in view beside the buttons, such as a total. */
  summary?: ReactNode;
  onClose?: () => unknown;
  /** Everything is done: shows a check mark above the title. */
  isSuccess?: boolean;
  children?: ReactNode;
}

const CONTENT = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' } as const;
const frame = { position: 'relative' } as const;
// Above the header, which has the same position as in an editor.
const progressPlace = css({ position: 'absolute', insetBlockStart: '0', insetInline: '0', zIndex: 1 });
const column = recipe({
  base: { width: 'fullWidth', marginInline: 'auto', paddingBlock: '[16px 48px]' },
  variants: {
    width: {
      narrow: { maxWidth: '[600px]' },
      medium: { maxWidth: '[960px]' },
      wide: { maxWidth: '[1184px]' },
      fluid: {},
    },
  },
});
const trailPlace = css({ marginBlockEnd: '200' });
const SHARING = { flex: '1 1 0', minWidth: '0' } as const;

/**
 * One step as a whole screen. Back is at the start, Continue and × at the end; on a phone, Continue is within reach at
 * the bottom. The caller stores the current step and its values, and defines what the buttons do.
 */
export function WizardStepLayout({
  trail,
  title,
  subtitle,
  actionButtons = [],
  buttons: ownButtons,
  segmentsCompleted = 1,
  totalSegments = 3,
  percentage = (segmentsCompleted / totalSegments) * 100,
  currentStepId,
  backButton,
  icon,
  type = 'default',
  width = 'narrow',
  showProgressBar = true,
  flowName,
  options,
  summary,
  onClose,
  isSuccess,
  children,
}: WizardStepLayoutProps) {
  const isPhone = useIsMobile();
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => catchFocus(place.current), [currentStepId]);
  const hasIcon = type === 'icon' && !isPhone;

  const buttons = (ownButtons || actionButtons.length > 0) && (
    <ButtonGroup size="l" wrap="nowrap" grow={isPhone ? 1 : undefined}>
      {ownButtons}
      {actionButtons.map((button, index) => (
        <Button
          key={`${currentStepId}-${index}`}
          size="l"
          isFull={isPhone}
          css={isPhone ? SHARING : undefined}
          {...button}
        />
      ))}
    </ButtonGroup>
  );
  const body = (
    <Layout
      type="singleWithTitle"
      direction="vertical"
      rowGap="m"
      ref={place}
      tabIndex={-1}
      css={{ outline: 'none', boxShadow: '[none]' }}
    >
      <Layout.Title>
        {trail && <div className={trailPlace}>{trail}</div>}
        {isSuccess && (
          <IconThumbnail size="3xl" shape="circle" icon={CheckIcon} css={{ marginBlockEnd: '200' }} />
        )}
        {title && <TitleBlock titleAs="h1" title={title} description={subtitle} />}
      </Layout.Title>
      <Layout.Content css={CONTENT}>{children}</Layout.Content>
    </Layout>
  );

  return (
    <ModalFixedStructure css={frame}>
      {showProgressBar && (
        <div className={progressPlace}>
          <SegmentedProgressBar
            qaType="progress-bar"
            variant="accent"
            segments={totalSegments}
            percentage={percentage}
            aria-label={__('Step %{step} of %{total}', { step: segmentsCompleted, total: totalSegments })}
          />
        </div>
      )}
      <Header
        prefix={backButton && <Button variant="tertiary" size="l" isCompact isLabelHidden {...backButton} />}
        title={
          <Text as="span" font="header-s-semibold">
            {flowName}
          </Text>
        }
        suffix={
          <>
            {!isPhone && summary}
            {options}
            {!isPhone && buttons}
          </>
        }
        onClose={onClose}
      />
      <Container>
        <FadeAnimation key={currentStepId}>
          {({ ref, passedProps }) => (
            <div ref={ref} {...passedProps}>
              <div className={column({ width: hasIcon ? 'wide' : width })}>
                {hasIcon ? (
                  <Card>
                    <Flex
                      gap="600"
                      alignItems="center"
                      justifyContent="center"
                      css={{ minHeight: '[60dvh]', padding: '600' }}
                    >
                      {icon}
                      {body}
                    </Flex>
                  </Card>
                ) : (
                  body
                )}
              </div>
            </div>
          )}
        </FadeAnimation>
      </Container>
      {isPhone && (buttons || summary) && (
        <Footer css={{ flexDirection: 'column', alignItems: 'stretch' }}>
          {summary}
          {buttons}
        </Footer>
      )}
    </ModalFixedStructure>
  );
}
