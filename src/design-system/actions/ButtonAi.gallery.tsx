/*
 * Shows ButtonAi in fixed states and in a simulated run that steps through its loading texts.
 */
import { useEffect, useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ButtonAi } from './ButtonAi.tsx';

const STEPS = ['Reading your reviews', 'Writing', 'Nearly there'];

function Writing() {
  // Undefined means idle; a number is the index of the text on show and makes the button pending.
  const [step, setStep] = useState<number>();
  useEffect(() => {
    if (step === undefined) return undefined;
    // Each step schedules the next, so a press gives 0, 1, 2 and then idle after 3 × 1.2 = 3.6
    // seconds.
    const timer = setTimeout(() => setStep(step === STEPS.length - 1 ? undefined : step + 1), 1200);
    // Stops a timer from setting state after unmounting.
    return () => clearTimeout(timer);
  }, [step]);
  return (
    <ButtonAi
      isPending={step !== undefined}
      loadingText={STEPS}
      loadingTextIndex={step}
      onAction={() => setStep(0)}
    >
      Write a reply
    </ButtonAi>
  );
}

export default {
  'Press it': Writing,
  States: () => (
    <Flex gap="300" wrap="wrap">
      <ButtonAi>Write a reply</ButtonAi>
      <ButtonAi data-hover>Write a reply</ButtonAi>
      <ButtonAi isPending loadingText={STEPS} loadingTextIndex={0}>
        Write a reply
      </ButtonAi>
      <ButtonAi isDisabled>Write a reply</ButtonAi>
    </Flex>
  ),
};
