import { useCallback, useEffect, useRef } from 'react';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { __ } from '#src/engagement/texts.ts';
import { useClickOutside } from '#src/shared-ui/pickers/useClickOutside.ts';
import { clearNewsCount, markNewsRead } from './newsCount.ts';
import { NewsList } from './NewsList.tsx';

interface NewsDrawerProps {
  isOpen: boolean;
  onClose: () => void;
}

/** What is new in the application. Read once somebody has seen it, and closes the drawer. */
export default function NewsDrawer({ isOpen, onClose }: NewsDrawerProps) {
  const drawer = useRef<HTMLDivElement>(null);
  const hasShown = useRef(false);
  const page = document.getElementById('app')!;
  useClickOutside(drawer, () => isOpen && onClose(), page, 'up');

  const onShown = useCallback(() => {
    hasShown.current = true;
    clearNewsCount();
  }, []);
  useEffect(() => {
    if (isOpen || !hasShown.current) return;
    hasShown.current = false;
    void markNewsRead();
  }, [isOpen]);

  return (
    <Drawer ref={drawer} isOpen={isOpen} onClose={onClose} qaType="news-drawer" aria-label={__('News')}>
      <Drawer.View.Primary backgroundColor="faded" qaType="news-drawer-root">
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('News')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '0' }}>
          <NewsList closeDrawer={onClose} onShown={onShown} />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
