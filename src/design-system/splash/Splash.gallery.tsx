/*
 * Demonstrates the splash in two settings: covering the page after a press, and as icon circles on
 * their own. In the first, `useSplash` supplies the button's trigger and the props of
 * `SplashScreen`, and a counter records finished exits. In the second, one state number chooses
 * the icon that `VerticalSlide` shows.
 */
import { useState } from 'react';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { BackdropGradient } from '#src/design-system/backgrounds/BackdropGradient.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { type SlideContent, VerticalSlide } from '#src/design-system/motion/Slide.tsx';
import { useSplash } from '#src/design-system/motion/useSplash.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconSplash } from './IconSplash.tsx';
import { SplashScreen } from './SplashScreen.tsx';

/**
 * Built once at module level, as it depends on no props or state, and shared by both demos.
 */
const check = <IconSplash.Icon icon={CheckBoldIcon} />;

function Screen() {
  const { triggerSplash, splashProps } = useSplash();
  // Goes up when `SplashScreen` reports its exit, not when the button is pressed.
  const [exits, setExits] = useState(0);
  return (
    <Flex gap="200" alignItems="center">
      <Button variant="secondary" onAction={triggerSplash}>
        Complete the sale
      </Button>
      <Text as="output">Left: {exits}</Text>
      <SplashScreen
        {...splashProps}
        header="Sale completed"
        icon={<IconSplash icon={check} />}
        background={<BackdropGradient variant="purple" />}
        onExited={() => setExits(exits + 1)}
      />
    </Flex>
  );
}

/**
 * The ids are the array positions 0 and 1, the two values that `state` in `Icons` takes. Building
 * the list outside the component keeps the `content` functions identical between renders.
 */
const STATES = [CardIcon, CheckBoldIcon].map((icon, id) => {
  const content: SlideContent = ({ ref, passedProps }) => (
    <div ref={ref} {...passedProps}>
      <IconSplash.Icon icon={icon} />
    </div>
  );
  return { id, content };
});

function Icons() {
  // `1 - state` turns 0 into 1 and 1 into 0. `isNext` returns true both times, so the step back to
  // 0 also counts as a forward one.
  const [state, setState] = useState(0);
  return (
    <Flex gap="200" alignItems="center" wrap="wrap">
      <IconSplash
        size="5xl"
        icon={<VerticalSlide items={STATES} itemToShow={state} isNext={() => true} distance="150%" />}
      />
      <IconSplash size="3xl" icon={check} background={<IconSplash.Background gradient="greenRich" />} />
      <IconSplash
        size="3xl"
        icon={<IconSplash.Icon icon={CloseIcon} />}
        background={<IconSplash.Background gradient="sanguineMoon" />}
      />
      <Button variant="secondary" onAction={() => setState(1 - state)}>
        Next state
      </Button>
    </Flex>
  );
}

export default { 'Over the page': Screen, Icons };
