/*
 * Puts one boolean behind a minimised drawer, to show it leaving and coming back. It starts out
 * shown; its own action and the discard button both set the state to false, and the button above
 * sets it to true again.
 */
import { useState } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DrawerMinimized } from './DrawerMinimized.tsx';

function PutAside() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Minimize
      </Button>
      <DrawerMinimized
        isOpen={isOpen}
        label="Sale for Aisha Bello"
        description="2 items, £84.00"
        onAction={() => setOpen(false)}
        suffix={
          <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={() => setOpen(false)}>
            Discard
          </Button>
        }
      />
    </>
  );
}

export default { 'Put aside': PutAside };
