import type { ReactNode } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { SegmentedProgressBar } from '#src/design-system/feedback/SegmentedProgressBar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ModalFixedStructure } from '#src/design-system/modal/ModalFixedStructure.tsx';
import { FadeAnimation } from '#src/design-system/motion/FadeAnimation.tsx';
import { Layout } from '#src/design-system/page-layout/Layout.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { Wizard } from '#src/design-system/wizard/Wizard.tsx';
import type { WizardWidth } from '#src/design-system/wizard/WizardContainerContext.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export interface WizardStepLayoutProps {
  title?: ReactNode;
  subtitle?: ReactNode;
  actionButtons: readonly ButtonProps[];
  segmentsCompleted?: number;
  totalSegments?: number;
  /** Each new one fades in. */
  currentStepId?: string | number | null;
  backButton?: ButtonProps;
  /** Stands beside the body in the type "icon". */
  icon?: ReactNode;
  type?: 'default' | 'icon';
  width?: WizardWidth;
  showProgressBar?: boolean;
  children?: ReactNode;
}

const bounded = css({ maxHeight: 'fullHeight' });
const SHARING = { flex: '1 1 0', minWidth: '0' } as const;

/** The button that led here is gone, and the keyboard would start at the top of the page again. */
function catchFocus(step: HTMLElement | null) {
  if (document.activeElement === document.body) step?.focus({ preventScroll: true });
}

/** One step as a whole page. Whoever owns the flow keeps the step, its values and what the buttons do. */
export function WizardStepLayout({
  title,
  subtitle,
  actionButtons,
  segmentsCompleted = 1,
  totalSegments = 3,
  currentStepId,
  backButton,
  icon,
  type = 'default',
  width = 'narrow',
  showProgressBar = true,
  children,
}: WizardStepLayoutProps) {
  const isPhone = useIsMobile();
  const hasIcon = type === 'icon' && !isPhone;

  const buttons = (
    <ButtonGroup size="l" wrap="nowrap" grow={isPhone ? 1 : undefined}>
      {actionButtons.map((button, index) => (
        <Button
          key={`btn-${index}`}
          size="l"
          isFull={isPhone}
          css={isPhone ? SHARING : undefined}
          {...button}
        />
      ))}
    </ButtonGroup>
  );
  const progress = showProgressBar && (
    <SegmentedProgressBar
      qaType="progress-bar"
      variant="accent"
      segments={totalSegments}
      percentage={(segmentsCompleted / totalSegments) * 100}
      aria-label={__('Step %{step} of %{total}', { step: segmentsCompleted, total: totalSegments })}
    />
  );
  const body = (
    <Layout
      type="singleWithTitle"
      direction="vertical"
      rowGap="m"
      ref={catchFocus}
      tabIndex={-1}
      css={{ outline: 'none', boxShadow: '[none]' }}
    >
      <Layout.Title>{title && <TitleBlock titleAs="h1" title={title} description={subtitle} />}</Layout.Title>
      <Layout.Content>{children}</Layout.Content>
    </Layout>
  );

  return (
    <ModalFixedStructure>
      <div className={bounded}>
        <Wizard width={hasIcon ? 'wide' : width}>
          <Wizard.Header
            topSlot={progress}
            prefix={backButton && <Button size="l" {...backButton} />}
            content={<Wizard.Header.TextTitle label={title} />}
            suffix={!isPhone && buttons}
          />
          <Wizard.Container>
            <FadeAnimation key={currentStepId}>
              {({ ref, passedProps }) => (
                <div ref={ref} {...passedProps}>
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
              )}
            </FadeAnimation>
          </Wizard.Container>
          {isPhone && <Wizard.BottomBar size="narrow">{buttons}</Wizard.BottomBar>}
        </Wizard>
      </div>
    </ModalFixedStructure>
  );
}
