/*
 * Shows a button that opens the full-screen gallery with three generated pictures. They differ in
 * shape, wide and tall, and the gallery starts with the second one.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { GalleryFullscreen } from './GalleryFullscreen.tsx';

/**
 * Draws the picture as a data URL, so no file is loaded. The markup has to be encoded, since its
 * per cent signs would otherwise be read as escapes.
 */
const photo = (hue: number, width: number, height: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${hue} 60% 70%)"/><circle cx="50%" cy="50%" r="120" fill="hsl(${hue} 60% 50%)"/></svg>`,
  )}`;

const IMAGES = [
  { src: photo(260, 1200, 800), alt: 'Reception' },
  { src: photo(20, 800, 1200), alt: 'Chairs' },
  { src: photo(140, 1600, 600), alt: 'Basins' },
];

function Photos() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setIsOpen(true)}>
        Show photos
      </Button>
      <GalleryFullscreen
        qaType="photos"
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        images={IMAGES}
        initialImageIndex={1}
      />
    </>
  );
}

export default { Photos };
