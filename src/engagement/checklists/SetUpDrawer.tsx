/*
 * Frames the onboarding views in a stacked drawer with a title and a close button. It is open for
 * as long as it is rendered, so whoever mounts it decides when it shows. Closing is handed to the
 * drawer context, which does the navigation; no open state is kept here.
 */
import { type ReactNode, use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { StyleObject } from '#src/design-system/foundations/css.ts';

interface SetUpDrawerProps {
  title: string;
  qaType: string;
  /**
   * Space between the children; without it, the body gets no gap from here.
   */
  gap?: StyleObject['gap'];
  children: ReactNode;
}

/** Guides somebody who has just started. Closing it also closes everything that was opened from it. */
export function SetUpDrawer({ title, qaType, gap, children }: SetUpDrawerProps) {
  const { navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  return (
    <Drawer
      isOpen
      layout="stack"
      qaType={qaType}
      aria-label={title}
      onClose={navigateBackToFirstDrawerInJourney}
    >
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={title} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '0', gap }}>
          {children}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
