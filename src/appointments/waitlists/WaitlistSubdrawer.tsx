import type { ComponentProps } from 'react';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';

/** A view inside the waitlist drawer, open as soon as it is mounted. */
export const WaitlistSubdrawer = ({
  isOpen = true,
  ...rest
}: Partial<ComponentProps<typeof Drawer.Subdrawer>>) => <Drawer.Subdrawer isOpen={isOpen} {...rest} />;
