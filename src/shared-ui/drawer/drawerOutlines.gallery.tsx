/*
 * Shows a button for each entry of `DRAWER_OUTLINES`, which opens a drawer with that entry's
 * layout and placeholder views. New entries appear here without a change to this code.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DRAWER_OUTLINES } from './drawerOutlines.tsx';

/** The names that an area passes to `registerRoute`. */
function Outlines() {
  // Holds the name of the open outline, or undefined for none, so at most one drawer is open at a
  // time.
  const [open, setOpen] = useState<string>();
  return (
    <Flex wrap="wrap" gap="100">
      {Object.entries(DRAWER_OUTLINES).map(([name, { layout, views }]) => (
        <span key={name}>
          <Button variant="secondary" onAction={() => setOpen(name)}>
            {name}
          </Button>
          <Drawer
            isOpen={open === name}
            layout={layout}
            aria-label={name}
            aria-busy
            onClose={() => setOpen(undefined)}
          >
            {views}
          </Drawer>
        </span>
      ))}
    </Flex>
  );
}

export default { Outlines };
