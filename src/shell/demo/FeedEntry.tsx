/*
 * Renders one feed entry with its menu, text and files, and holds the state of its picture viewer.
 * The files are first turned into preview items, from which both the file list and the carousel
 * are built. Choosing a picture stores its id, which mounts the modal on that slide, and closing
 * clears the id again. Hiding is left to the caller through onHide.
 */
import { useState } from 'react';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { LazyImageCarousel } from '#src/shared-ui/files/LazyImageCarousel.tsx';
import { toAttachmentPreviewItem } from '#src/shared-ui/files/toAttachmentPreviewItem.ts';
import { DropdownAction } from '#src/shared-ui/legacy-actions/DropdownAction.tsx';
import { DropdownMenuIcon } from '#src/shared-ui/legacy-actions/DropdownMenuIcon.tsx';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { Modal } from '#src/shared-ui/legacy-modal/Modal.tsx';
import type { Entry } from './demoFeed.ts';

export function FeedEntry({ entry, onHide }: { entry: Entry; onHide: () => void }) {
  // Undefined while the modal is closed. The modal is mounted afresh for each opening, so
  // initialSlide is worked out anew.
  const [openId, setOpenId] = useState<string>();
  const files = entry.files.map(({ id, name, url }) => ({
    id,
    ...toAttachmentPreviewItem({ id, fileName: name, url }, entry.id),
  }));
  // The carousel holds only pictures, so its start index must come from this array. With a PDF
  // followed by two pictures, opening the last one gives index 1, not 2.
  const images = files.filter(({ isImage }) => isImage);
  const fileList = files.map(({ id, title, url, isImage, fileType }) => {
    // Files that aren't pictures go to a new tab, and noopener keeps that tab from reaching this
    // window.
    const open = isImage ? () => setOpenId(id) : () => window.open(url, '_blank', 'noopener');
    // A file without a URL stays in the list but can't be opened.
    return { title, url, isImage, fileType, onAction: url ? open : undefined };
  });

  return (
    <FeedItem
      qaType="entry"
      header={
        <FeedItem.Header avatar={<LegacyAvatar name="Priya Nair" />} title="Priya Nair" description="Note" />
      }
      dropdown={
        <DropdownMenuIcon transparent noPadding closeActionText="Close">
          <DropdownAction onAction={() => copyToClipboard(entry.text)}>Copy text</DropdownAction>
          <DropdownAction danger onAction={onHide}>
            Hide
          </DropdownAction>
        </DropdownMenuIcon>
      }
    >
      {entry.important && <FeedItem.InfoHeader title={entry.important} />}
      {entry.text && <FeedItem.Note qaType="feed-item-text">{entry.text}</FeedItem.Note>}
      {fileList.length > 0 && <FeedItem.ExpandedFileList fileList={fileList} />}
      {openId && (
        <Modal onClose={() => setOpenId(undefined)}>
          <Modal.Header title="Pictures" onClose={() => setOpenId(undefined)} />
          <LazyImageCarousel
            css={{ padding: '300' }}
            initialSlide={images.findIndex(({ id }) => id === openId)}
          >
            {images.map(({ id, url, title }) => (
              <LazyImageCarousel.Slide key={id}>
                <LazyImageCarousel.LazyImage src={url} alt={title} />
              </LazyImageCarousel.Slide>
            ))}
          </LazyImageCarousel>
        </Modal>
      )}
    </FeedItem>
  );
}
