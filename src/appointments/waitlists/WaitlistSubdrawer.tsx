import type { ComponentProps } from 'react';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';

/** One step deeper in the waitlist. It shows at once where the drawer has switched animations off. */
export const WaitlistSubdrawer = ({
  isOpen = true,
  ...rest
}: Partial<ComponentProps<typeof Drawer.Subdrawer>>) => <Drawer.Subdrawer isOpen={isOpen} {...rest} />;
