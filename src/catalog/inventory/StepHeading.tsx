/*
 * Draws the top of one step in a longer flow: a segmented progress bar, the name of the flow, the
 * step's title and an optional subtitle. The flow's name is also the accessible label of the bar.
 */
import { SegmentedProgressBar } from '#src/design-system/feedback/SegmentedProgressBar.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface StepHeadingProps {
  /** The name of the whole flow. */
  above: string;
  title: string;
  /**
   * If this is missing or empty, its line is left out.
   */
  subtitle?: string;
  steps: number;
  percentage: number;
}

export const StepHeading = ({ above, title, subtitle, steps, percentage }: StepHeadingProps) => (
  <Flex direction="vertical" gap="50">
    <SegmentedProgressBar
      aria-label={above}
      segments={steps}
      percentage={percentage}
      css={{ marginBlockEnd: '200' }}
    />
    <Text color="neutralFaded">{above}</Text>
    <Text as="h2" font="header-l-semibold">
      {title}
    </Text>
    {subtitle && <Text color="neutralFaded">{subtitle}</Text>}
  </Flex>
);
