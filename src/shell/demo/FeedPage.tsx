/*
 * Shows two ways of opening the feed drawer by link: on its plain address, or straight on the
 * files tab. Both addresses are built by drawerUrl from FEED_DRAWER, whose tab part is optional.
 * The second button goes through HeaderSlotPortal, which calls its child with isMobile so that the
 * label can be shorter on a phone.
 */
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { HeaderSlotPortal } from '#src/shared-ui/navigation-header/HeaderSlotPortal.ts';
import { NavigationHeader } from '#src/shared-ui/navigation-header/NavigationHeader.tsx';
import { FEED_DRAWER } from './demoPaths.ts';

export default function FeedPage() {
  return (
    <>
      <NavigationHeader title="Feed drawer" />
      <Flex direction="vertical" alignItems="start" gap="200" padding="300">
        <Text>A drawer made of the shared sections, statistics, menu, feed and attachments.</Text>
        <Button linkTo={drawerUrl(FEED_DRAWER, {})}>Open the drawer</Button>
        <div data-qa="in-place">
          <HeaderSlotPortal position="right">
            {(isMobile) => (
              <Button variant="secondary" linkTo={drawerUrl(FEED_DRAWER, { tab: 'files' })}>
                {isMobile ? 'Files' : 'Show files'}
              </Button>
            )}
          </HeaderSlotPortal>
        </div>
      </Flex>
    </>
  );
}
