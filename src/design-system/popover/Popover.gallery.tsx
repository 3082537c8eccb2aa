/*
 * Shows popovers with the buttons that open them. The open state lives outside the popover:
 * `useExample` creates it together with a ref, and each example gives that ref to both the button
 * and the popover, so that the panel can find its place. One example has a long list between a
 * header and a footer, the others vary the placement and whether the page stays usable.
 */
import { type RefObject, useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Popover, type PopoverProps } from './Popover.tsx';

/**
 * Each caller has its own state, so the examples open independently of each other.
 */
function useExample() {
  const [isOpen, setIsOpen] = useState(false);
  const triggerRef: RefObject<HTMLElement | null> = useRef(null);
  return { triggerRef, open: () => setIsOpen(true), state: { isOpen, close: () => setIsOpen(false) } };
}

/**
 * The ref and the state come after `options`, so that an example can't replace them; the width
 * comes before and can be changed.
 */
function Example({ label, ...options }: Partial<PopoverProps> & { label: string }) {
  const { triggerRef, open, state } = useExample();
  return (
    <>
      <Button ref={triggerRef} variant="secondary" aria-expanded={state.isOpen} onAction={open}>
        {label}
      </Button>
      <Popover aria-label={label} width={280} {...options} triggerRef={triggerRef} state={state}>
        <Text css={{ padding: '150' }}>
          A popover holds whatever belongs to the element beside it. The page behind it waits.
        </Text>
      </Popover>
    </>
  );
}

/**
 * The vertical padding alone makes 30 * 20 = 600 px, more than the `maxHeight` of 400 below, so
 * the content has to scroll.
 */
const many = Array.from({ length: 30 }, (_, index) => (
  <Text key={index} css={{ padding: '[10px 12px]' }}>
    Service {index + 1}
  </Text>
));

/**
 * Becomes a sheet on a phone, so a narrow window shows the other form. The footer's button closes
 * it with the same function that the popover gets.
 */
function WithHeaderAndFooter() {
  const { triggerRef, open, state } = useExample();
  return (
    <>
      <Button ref={triggerRef} variant="secondary" onAction={open}>
        Services
      </Button>
      <Popover
        shape="sheetResponsive"
        placement="bottom start"
        header="Services"
        footer={
          <Button isFull onAction={state.close}>
            Apply
          </Button>
        }
        width={280}
        maxHeight={400}
        triggerRef={triggerRef}
        state={state}
      >
        {many}
      </Popover>
    </>
  );
}

export default {
  Placements: () => (
    <Flex gap="150" wrap="wrap">
      <Example label="Below" placement="bottom start" />
      <Example label="End" placement="end top" />
      <Example label="Usable page" isNonModal />
    </Flex>
  ),
  'Header and footer': WithHeaderAndFooter,
};
