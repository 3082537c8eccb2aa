/*
 * Gallery examples of the landing page blocks: a page title, and curved pictures in their
 * variants. The same picture is used throughout, so that the differences in shape are easy to
 * compare.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { calendarIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { BottomCurveHero, GlassPill, GlassPillStack, PageTitle, RightCurveHero } from './landingBlocks.tsx';

const PICTURE = calendarIllustration.light;

/**
 * Passed as children to the first hero only; the others show the picture without content.
 */
const pills = (
  <GlassPillStack gap="m">
    <GlassPill size="m">Booked at 21:40</GlassPill>
    <GlassPill size="l">Paid ahead</GlassPill>
  </GlassPillStack>
);

export default {
  Title: () => <PageTitle noMarginTop title="Take bookings online" subtitle="Clients book while you sleep" />,
  'Curved pictures': () => (
    <Flex direction="vertical" gap="300">
      <BottomCurveHero image={PICTURE} height={280}>
        {pills}
      </BottomCurveHero>
      <BottomCurveHero image={PICTURE} variant="middle" height={280} />
      <RightCurveHero image={PICTURE} />
      <RightCurveHero image={PICTURE} variant="inline" />
    </Flex>
  ),
};
