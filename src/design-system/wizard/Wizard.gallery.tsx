/*
 * Shows the wizard as a flow of steps in three widths, and as a full-height page with split panes.
 * Both examples change their layout at the tablet breakpoint, and both hold long lists, so that
 * scrolling and its effect on the wizard's parts can be seen. `Window` surrounds each of them to
 * cancel the gallery's spacing.
 */
import { type ReactNode, useState } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { SegmentedProgressBar } from '#src/design-system/feedback/SegmentedProgressBar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { Wizard } from './Wizard.tsx';
import type { WizardWidth } from './WizardContainerContext.ts';

/**
 * The progress bar's label, segments and percentage have the number 3 written out, so a change in
 * the number of steps must be made there too.
 */
const STEPS = ['Choose your services', 'Choose your team', 'Choose your hours'];
const Split = Wizard.Container.ScrollableSplitLayout;

// A wizard fills the window, so it cancels the gallery's margin.
const Window = ({ children }: { children: ReactNode }) => (
  <div className={css({ marginInline: '-300', 'section:only-child > &': { margin: '[-24px -24px -64px]' } })}>
    {children}
  </div>
);

/**
 * The cards are never reordered and keep no state here, so the index is enough as a key.
 */
const Choices = ({ name, count }: { name: string; count: number }) => (
  <Flex direction="vertical" gap="150" css={{ paddingBlock: '250' }}>
    {Array.from({ length: count }, (_, index) => (
      <Card key={index} size="compact" onAction={() => {}}>
        <Card.Section>
          {name} {index + 1}
        </Card.Section>
      </Card>
    ))}
  </Flex>
);

/**
 * `step` counts from 0 but is shown from 1: at step 1 the label reads "Step 2 of 3" and the bar
 * stands at about 66.7 percent.
 */
function Steps({ width }: { width: WizardWidth }) {
  const [step, setStep] = useState(0);
  const isWide = useIsAboveBreakpoint('tablet');
  // The remainder leads from the last step back to the first: from 2, (2 + 1) % 3 is 0.
  const next = () => setStep((step + 1) % STEPS.length);
  // "Continue" appears in one place at a time: in the header above the breakpoint, otherwise in a
  // bottom bar. "Back" is disabled at step 0, which keeps `step - 1` from going below it.
  return (
    <Window>
      <Wizard width={width}>
        <Wizard.Header
          withShadowOnScroll
          topSlot={
            <SegmentedProgressBar
              aria-label={`Step ${step + 1} of 3`}
              segments={3}
              percentage={((step + 1) / 3) * 100}
            />
          }
          prefix={
            <Button
              variant="secondary"
              icon={ArrowLeftIcon}
              isLabelHidden
              isDisabled={!step}
              onAction={() => setStep(step - 1)}
            >
              Back
            </Button>
          }
          content={<Wizard.Header.TextTitle label={STEPS[step]} />}
          onClose={() => setStep(0)}
          suffix={isWide && <Wizard.Header.Button onAction={next}>Continue</Wizard.Header.Button>}
        />
        <Wizard.Container>
          <TitleBlock titleAs="h3" title={STEPS[step]} description="You can change this later." />
          <Choices name="Choice" count={20} />
        </Wizard.Container>
        {!isWide && (
          <Wizard.BottomBar>
            <Button onAction={next}>Continue</Button>
          </Wizard.BottomBar>
        )}
      </Wizard>
    </Window>
  );
}

/**
 * The panes get the full height only when they stand side by side. Stacked on a narrow window,
 * each would take up nearly a whole screen and scroll within it, so there they keep their natural
 * height and the wizard scrolls as one.
 */
function FullHeight() {
  const isWide = useIsAboveBreakpoint('tablet');
  return (
    <Window>
      <Wizard width="fluid" variant="pageFaded" isFullHeight={isWide}>
        <Wizard.Header withBorderBottom content={<Wizard.Header.TextTitle label="Edit email" />} />
        <Wizard.Container>
          <Split type="sidebarBefore" direction={isWide ? 'horizontal' : 'vertical'}>
            <Split.Sidebar>
              <Choices name="Block" count={24} />
            </Split.Sidebar>
            <Split.Content>
              <Choices name="Paragraph" count={24} />
            </Split.Content>
          </Split>
        </Wizard.Container>
      </Wizard>
    </Window>
  );
}

export default {
  Narrow: () => <Steps width="narrow" />,
  Medium: () => <Steps width="medium" />,
  Wide: () => <Steps width="wide" />,
  'Full height': FullHeight,
};
