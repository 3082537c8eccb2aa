/*
 * Shows the building blocks of drawers and feeds with made-up content, so that their variants can
 * be seen side by side without a store or a server request of their own. The default export maps a
 * title to a component without props that renders one group of examples. Most actions do nothing;
 * only the pickers keep state, to show what they report. The example of the input shows two ways
 * to submit from custom controls: `triggerSubmit` from the provider around it, and `handleSubmit`
 * from its overlay action.
 */
import { useState } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FeedInput } from '#src/shared-ui/feeds/FeedInput.tsx';
import { FeedInputSubmitProvider } from '#src/shared-ui/feeds/FeedInputContext.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { AttachmentPreview } from '#src/shared-ui/files/AttachmentPreview.tsx';
import { FileInput } from '#src/shared-ui/files/FileInput.tsx';
import { FileItem } from '#src/shared-ui/files/FileItem.tsx';
import { LinkAdd } from '#src/shared-ui/files/LinkAdd.tsx';
import { DropdownAction } from '#src/shared-ui/legacy-actions/DropdownAction.tsx';
import { DropdownMenuIcon } from '#src/shared-ui/legacy-actions/DropdownMenuIcon.tsx';
import { LegacyDropdown } from '#src/shared-ui/legacy-actions/LegacyDropdown.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { LOCK_SCREEN_PICTURE } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { DrawerBackNavigation } from './drawerActions.tsx';
import { DrawerFeedHeaderColored } from './drawerFeedBlocks.tsx';
import { DrawerFeedLayout } from './DrawerFeedLayout.tsx';
import { DrawerMenuIcon } from './DrawerMenu.tsx';
import { DrawerAddon, DrawerLeftSection, DrawerMiddleSection } from './drawerSections.tsx';
import { DrawerFeedSkeleton, DrawerHeaderWrapperSkeleton } from './drawerSkeletons.tsx';
import {
  DrawerStatisticBar,
  DrawerStatisticItem,
  StatisticsMobileHeader,
  WithTrailingSeparator,
} from './drawerStatistics.tsx';

/**
 * For props that make a part interactive, where the example has no use for the result.
 */
const nothing = () => {};

/**
 * The examples differ in how the file input looks: with a fixed size, rounded and wrapped, hidden,
 * or as if a file were being dragged over it. The output below them shows what the first three
 * have reported. It is a component of its own because it uses state.
 */
function Pickers() {
  // Grows with each choice and is never cleared, so choosing again in the same input adds a second
  // entry.
  const [picked, setPicked] = useState<string[]>([]);
  // Makes a handler that knows its input's label. Choosing a.png under "Before" and then b.png
  // under "After" gives "Before: a.png, After: b.png". Only the first file is noted, and an empty
  // list gives "undefined" as the name instead of throwing.
  const note = (label: string) => (files: FileList) => setPicked([...picked, `${label}: ${files[0]?.name}`]);
  return (
    <Core flex="row" wrap="wrap" alignItems="flex-start" space="16">
      <FileInput label="Before" size={150} onChange={note('Before')} />
      <FileInput label="After" rounded wrapped onChange={note('After')} />
      <FileInput label="Hidden" hide onChange={note('Hidden')} />
      <FileInput label="Add" dropOverLabel="Drop your file here" isDragOver onChange={nothing} />
      <LinkAdd onAction={nothing}>Add a file</LinkAdd>
      <output>{picked.join(', ')}</output>
    </Core>
  );
}

/**
 * The keys serve as the titles of the examples, which is why one of them is a quoted phrase.
 * `Pickers` is passed as it is, since it takes no props.
 */
export default {
  // Puts the add-on, left and middle sections together in one layout, as the parts depend on each
  // other for their place. The box around them has a fixed height and a thin outline, so that the
  // edges of the layout can be seen outside a real drawer. Only the first statistic is wrapped
  // with a separator, which leaves none after the last one. The statistics also show both kinds of
  // value, a text and a number, and the second one can be clicked.
  Sections: () => (
    <div style={{ height: 300, boxShadow: '0 0 0 1px var(--color-border-neutral-faded)' }}>
      <DrawerFeedLayout>
        <DrawerAddon>
          <Core padding="16-16-16-16">
            <DrawerMenuIcon icon={GiftIcon} />
          </Core>
        </DrawerAddon>
        <DrawerLeftSection drawerWithAddons>
          <DrawerBackNavigation padding="0-16-0-16" onAction={nothing}>
            Back to the sale
          </DrawerBackNavigation>
          <DrawerHeaderWrapperSkeleton />
        </DrawerLeftSection>
        <DrawerMiddleSection withBorder maxWidth="400">
          <DrawerFeedHeaderColored
            title="Gift card"
            description="£50.00 left"
            icon={GiftIcon}
            secondaryIcon={CheckIcon}
            backgroundColor="accentFaded"
          />
          <DrawerStatisticBar>
            <WithTrailingSeparator>
              <DrawerStatisticItem title="Balance" statistic="£50.00" />
            </WithTrailingSeparator>
            <DrawerStatisticItem
              title="No-shows"
              statistic={2}
              color="red-600"
              underline
              onAction={nothing}
            />
          </DrawerStatisticBar>
          <Core padding="0-24-0-24">
            <StatisticsMobileHeader loading />
          </Core>
        </DrawerMiddleSection>
      </DrawerFeedLayout>
    </div>
  ),
  // Loading states that stand on their own. The skeleton of the drawer's header is among the
  // sections instead, where it has a left section around it.
  Skeletons: () => (
    <Core flex="column" space="16">
      <DrawerFeedSkeleton skeletonWithoutShadow />
      <FileItem.Skeleton />
    </Core>
  ),
  // Shows nearly the same actions twice: behind the menu icon, and directly in a box of 200
  // pixels, where they can be seen without opening anything. "Refund" needs no handler because it
  // is disabled.
  Menus: () => (
    <Core flex="row" alignItems="flex-start" space="24">
      <DropdownMenuIcon>
        <DropdownAction onAction={nothing}>
          Call
          <PhoneIcon />
        </DropdownAction>
        <DropdownAction isDisabled>Refund</DropdownAction>
        <DropdownAction danger onAction={nothing}>
          Delete
        </DropdownAction>
      </DropdownMenuIcon>
      <div style={{ width: 200 }}>
        <DropdownAction onAction={nothing}>
          Call
          <PhoneIcon />
        </DropdownAction>
        <DropdownAction danger onAction={nothing}>
          Delete
        </DropdownAction>
      </div>
    </Core>
  ),
  'Parts of the input': () => (
    <FeedInputSubmitProvider>
      {(triggerSubmit) => (
        <FeedInput
          placeholder="Reply"
          onSubmit={nothing}
          actions={
            <>
              <FeedInput.Dropdown option="Everyone">
                <LegacyDropdown.Item>Everyone</LegacyDropdown.Item>
                <LegacyDropdown.Item>Only me</LegacyDropdown.Item>
              </FeedInput.Dropdown>
              <Button variant="tertiary" onAction={triggerSubmit}>
                Send from outside
              </Button>
            </>
          }
        >
          <FeedInput.OverlayAction>
            {({ handleSubmit }) => (
              <LegacyIconButton
                aria-label="Send now"
                iconComponent={PaperPlaneIcon}
                onAction={handleSubmit}
              />
            )}
          </FeedInput.OverlayAction>
        </FeedInput>
      )}
    </FeedInputSubmitProvider>
  ),
  Pickers,
  // Previews of files to be sent come first, then files in a feed. The previews that are loading
  // have no `onRemove`, unlike the finished ones. One picture serves all the image examples. The
  // expanded list leaves out the file type on purpose of comparison: one entry has just a title,
  // and the other has an `icon` name as well.
  Files: () => (
    <Core flex="column" space="16">
      <AttachmentPreview>
        <AttachmentPreview.Image preview={LOCK_SCREEN_PICTURE} onRemove={nothing} />
        <AttachmentPreview.Image preview={LOCK_SCREEN_PICTURE} shape="square8" loading />
        <AttachmentPreview.File fileName="consultation-form-march-26.pdf" onRemove={nothing} />
        <AttachmentPreview.File fileName="visits.csv" loading />
      </AttachmentPreview>
      <FileItem
        title="evening.png"
        isImage
        fileType="png"
        url={LOCK_SCREEN_PICTURE}
        onAction={nothing}
        dropdown={
          <DropdownMenuIcon transparent>
            <DropdownAction>Rename</DropdownAction>
          </DropdownMenuIcon>
        }
      />
      <FeedItem.ExpandedFileList
        smallerFootprint
        fileList={[
          { url: '', title: 'No type' },
          { url: '', title: 'Older icon', icon: 'info' },
        ]}
      />
    </Core>
  ),
};
