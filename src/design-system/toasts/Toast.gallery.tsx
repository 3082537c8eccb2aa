/*
 * Gallery examples of toasts: fixed ones drawn directly in the page, and real ones added through
 * `useToast`. `Buttons` uses the nearest provider, so the same component shows its toasts in the
 * surrounding stack or in the one at the top edge.
 */
import { useState } from 'react';
import { CheckCircleFilledIcon } from '#src/design-icons/CheckCircleFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Toast } from './Toast.tsx';
import { useToast } from './ToastContext.ts';
import { ToastProvider } from './ToastProvider.tsx';

/**
 * Stands in for the properties that `addToast` gives. `isHeld` returns true, so the timer never
 * advances and the examples stay although they aren't `persistent`.
 */
const still = { onClose: () => {}, isHeld: () => true };

function Buttons() {
  const { addToast } = useToast();
  const fail = () => {
    addToast((toast) => (
      <Toast
        {...toast}
        variant="danger"
        persistent
        primaryAction={
          <Button size="s" onAction={toast.onClose}>
            Retry
          </Button>
        }
      >
        We couldn’t load the locations.
      </Toast>
    ));
  };
  // `void` drops the remover that `addToast` returns, so the action's result is undefined.
  return (
    <Flex gap="100">
      <Button onAction={() => void addToast((toast) => <Toast {...toast}>Client saved</Toast>)}>Save</Button>
      <Button variant="secondary" onAction={fail}>
        Fail
      </Button>
    </Flex>
  );
}

export default {
  Variants: () => (
    <Flex direction="vertical" gap="100">
      <Toast {...still} icon={<CheckCircleFilledIcon color="positive" />}>
        Late opening saved
      </Toast>
      <Toast {...still} variant="danger" primaryAction={<Button size="s">Retry</Button>}>
        The card was declined. Nothing was charged.
      </Toast>
    </Flex>
  ),
  'In the page': Buttons,
  'At the top': function AtTheTop() {
    // The second provider is mounted after a press, so its toast region isn't on the page before
    // that.
    const [isOn, setIsOn] = useState(false);
    if (!isOn) return <Button onAction={() => setIsOn(true)}>Use the top edge</Button>;
    return (
      <ToastProvider position="top center">
        <Buttons />
      </ToastProvider>
    );
  },
};
