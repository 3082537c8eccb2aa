/*
 * Shows a note's pictures in a dialog with a carousel, and opens other files in a new tab.
 */
import { __ } from '#src/clients/texts.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LazyImageCarousel } from '#src/shared-ui/files/LazyImageCarousel.tsx';

interface PictureViewerProps {
  pictures: readonly { id: string; url: string | null; fileName: string }[];
  openId: string;
  onClose: () => void;
}

/**
 * The carousel starts at the position of `openId` within `pictures`, so the caller should pass a
 * list that contains it.
 */
export const PictureViewer = ({ pictures, openId, onClose }: PictureViewerProps) => (
  <Modal isOpen size="wider" title={__('Photos')} onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <LazyImageCarousel
        css={{ padding: '300' }}
        initialSlide={pictures.findIndex(({ id }) => id === openId)}
      >
        {pictures.map(({ id, url, fileName }) => (
          <LazyImageCarousel.Slide key={id}>
            <LazyImageCarousel.LazyImage src={url ?? ''} alt={fileName} />
          </LazyImageCarousel.Slide>
        ))}
      </LazyImageCarousel>
    </Modal.Body>
  </Modal>
);

/**
 * Only an address that passes the check is opened; null is turned into an empty string for it.
 * With `noopener` the new page gets no handle on this window.
 */
export const openFile = (url: string | null) =>
  isHttpUrl(url ?? '') && window.open(url!, '_blank', 'noopener,noreferrer');
