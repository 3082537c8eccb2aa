/*
 * Shows a page with a video in a frame inside a modal. The component keeps its own open state, so
 * `onClose` only informs the parent, and changing `defaultOpen` after the first render has no
 * effect.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';

const frame = css({
  display: 'block',
  width: 'fullWidth',
  aspectRatio: '16x9',
  border: 'none',
  borderRadius: 'l',
  background: 'background.neutralFaded',
});

interface VideoModalProps {
  title: string;
  /** The address of a page that plays the video. */
  videoUrl: string;
  defaultOpen?: boolean;
  onClose?: () => void;
}

/** Plays a video from another site. */
export function VideoModal({ title, videoUrl, defaultOpen = false, onClose }: VideoModalProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  function close() {
    setOpen(false);
    onClose?.();
  }
  // The title is used twice, since the frame needs an accessible name of its own besides the
  // modal's.
  return (
    <Modal isOpen={isOpen} title={title} size="wider" mobileHeight="hug" onClose={close}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <iframe
            src={videoUrl}
            title={title}
            className={frame}
            allow="autoplay; fullscreen; picture-in-picture"
            referrerPolicy="strict-origin-when-cross-origin"
          />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
