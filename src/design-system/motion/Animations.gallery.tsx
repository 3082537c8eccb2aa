/*
 * Shows the slide and fade animations with controls to run them. `Steps` keeps an index and lets
 * `Slide` move between three cards, while `Fade` toggles one flag. In both, the animation
 * component hands a `ref` and props to a draw function, which has to put them on the element that
 * moves.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FadeAnimation } from './FadeAnimation.tsx';
import { Slide, type SlideContent, type SlideProps } from './Slide.tsx';

const card = css({ padding: '300', borderRadius: 'l', background: 'background.accentFaded' });

/**
 * Used as the callback of `map`, so `id` is the index: 'Services' gets 0, 'Time' 1 and 'Client' 2.
 * `Steps` relies on this when it passes its index as `itemToShow`.
 */
const toItem = (name: string, id: number) => {
  const content: SlideContent = ({ ref, passedProps }) => (
    <div ref={ref} {...passedProps}>
      <Text font="header-s-semibold" className={card}>
        {name}
      </Text>
    </div>
  );
  return { id, content };
};
const steps = ['Services', 'Time', 'Client'].map(toItem);

/**
 * The disabled buttons keep `step` between 0 and 2, the last index of `steps`, so another step
 * needs a new upper limit. Going from 0 to 1 counts as next, from 2 to 1 as back.
 */
function Steps({ direction }: Pick<SlideProps, 'direction'>) {
  const [step, setStep] = useState(0);
  return (
    <Flex direction="column" gap="200">
      <Slide items={steps} itemToShow={step} isNext={(from, to) => to > from} direction={direction} />
      <Flex gap="200">
        <Button variant="secondary" isDisabled={step === 0} onAction={() => setStep(step - 1)}>
          Back
        </Button>
        <Button variant="secondary" isDisabled={step === 2} onAction={() => setStep(step + 1)}>
          Continue
        </Button>
      </Flex>
    </Flex>
  );
}

/**
 * The content stays a child of `FadeAnimation` whatever `isVisible` is; rendering it on a
 * condition here would remove it before it could fade out.
 */
function Fade() {
  const [isVisible, setIsVisible] = useState(true);
  return (
    <Flex direction="column" gap="200" alignItems="flex-start">
      <Button variant="secondary" onAction={() => setIsVisible(!isVisible)}>
        {isVisible ? 'Fade out' : 'Fade in'}
      </Button>
      <FadeAnimation isVisible={isVisible}>
        {({ ref, passedProps }) => (
          <div ref={ref} {...passedProps}>
            <Text className={card}>New notifications</Text>
          </div>
        )}
      </FadeAnimation>
    </Flex>
  );
}

export default {
  'Steps side by side': () => <Steps />,
  'Steps below one another': () => <Steps direction="vertical" />,
  Fade,
};
