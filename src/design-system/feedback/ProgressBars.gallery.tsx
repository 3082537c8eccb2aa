/*
 * Gallery examples for both progress bars: a slider drives one linear bar through shared state,
 * while the others stand still. Each bar gets an `aria-label`, because the progressbar role brings
 * no name of its own.
 */
import { useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Slider } from '#src/design-system/slider/Slider.tsx';
import { LinearProgress } from './LinearProgress.tsx';
import { SegmentedProgressBar } from './SegmentedProgressBar.tsx';

function Upload() {
  const [percentage, setPercentage] = useState(40);
  return (
    <Flex direction="column" gap="200">
      <LinearProgress percentage={percentage} aria-label="price-list.pdf" />
      <Slider label="Progress" value={percentage} onChange={setPercentage} />
    </Flex>
  );
}

/**
 * In steps, 50 over three segments fills one and a half of them, and 40 over five fills exactly
 * two.
 */
export default {
  Upload,
  'Without a known end': () => <LinearProgress isInfinite aria-label="Import" />,
  'In steps': () => (
    <Flex direction="column" gap="300">
      <SegmentedProgressBar percentage={50} segments={3} aria-label="Step 2 of 3" />
      <SegmentedProgressBar percentage={40} segments={5} variant="accent" aria-label="Step 2 of 5" />
    </Flex>
  ),
};
