/*
 * Shows the display components in their sizes and star styles, the text for a missing rating, and
 * the input. The displays have fixed numbers; `Choosing` holds state, so its stars can really be
 * pressed.
 */
import { useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { RatingBlock } from './RatingBlock.tsx';
import { RatingInput } from './RatingInput.tsx';
import { RatingPin } from './RatingPin.tsx';

/**
 * Both inputs share one rating. Choosing in the upper one moves the locked one along, which shows
 * that a disabled input still follows its value.
 */
function Choosing() {
  const [rating, setRating] = useState(3);
  return (
    <Flex direction="vertical" gap="100">
      <RatingInput label="Your visit" variant="worded" value={rating} onChange={setRating} />
      <RatingInput label="Locked" color="yellow" value={rating} onChange={setRating} isDisabled />
    </Flex>
  );
}

export default {
  'Five stars': () => (
    <Flex gap="300" wrap="wrap">
      {[4.2, 4.5, 4.8].map((rating) => (
        <RatingBlock key={rating} rating={rating} stars="five" starVariant="yellow" />
      ))}
    </Flex>
  ),
  // The second block names no size and so shows the default, "m". It is also the one with an
  // action, which its count receives.
  Sizes: () => (
    <Flex direction="vertical" gap="150">
      <RatingBlock size="s" rating={4.6} ratingCount={12} variant="faded" />
      <RatingBlock rating={4.6} ratingCount={1280} onAction={() => {}} aria-label="Show the reviews" />
      <RatingBlock size="l" rating={3.5} stars="five" starsOnly />
      <RatingBlock size="xl" rating={4.6} ratingCount={12} starsPosition="before" />
      <RatingBlock size="xxl" rating={4.6} ratingCount={12} stars="five" />
      <RatingPin rating={4.6} ratingCount={12} />
    </Flex>
  ),
  'None yet': () => <RatingBlock rating={0} />,
  Choosing,
};
