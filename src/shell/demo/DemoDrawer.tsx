/*
 * Frames the client and visit drawers alike: a header with an optional way back and a close
 * button, then the title and a padded body. Closing, going back and the text of the back button
 * all come from DrawerContext.
 */
import { type ReactNode, use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';

interface DemoDrawerProps {
  title: string;
  description: string;
  /** The text with which the next drawer offers the way back to this one. */
  backText: string;
  children: ReactNode;
}

export function DemoDrawer({ title, description, backText, children }: DemoDrawerProps) {
  const { closeDrawer, registerDrawerBackText, ...journey } = use(DrawerContext);
  // This registers the drawer's own text for the drawer opened after it. The button below shows
  // backToPreviousDrawerText instead, and appears only when the context supplies
  // navigateBackToPreviousDrawer.
  registerDrawerBackText(backText);
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={
            journey.navigateBackToPreviousDrawer && (
              <Button
                variant="tertiary"
                icon={ArrowLeftIcon}
                iconPosition="left"
                onAction={journey.navigateBackToPreviousDrawer}
              >
                {journey.backToPreviousDrawerText}
              </Button>
            )
          }
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Title>
          <Drawer.Title.Content title={title} description={description} />
        </Drawer.Title>
        <Drawer.Body isPadded>{children}</Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
