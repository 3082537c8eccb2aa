import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';

/** A picture that a business keeps for its mails. */
export interface GalleryImage {
  id: string;
  businessId: string;
  fileId: string;
}

/** The part of a picture that a mail shows. It stays when the picture leaves the gallery. */
export interface ImageCrop extends CropBox {
  id: string;
  businessId: string;
  fileId: string;
}

export function createTables() {
  const galleryImages = new Table<GalleryImage>('galleryImages');
  return {
    galleryImages,
    galleryImagesOf: galleryImages.by(ofBusiness),
    imageCrops: new Table<ImageCrop>('imageCrops'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
