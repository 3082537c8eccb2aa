import type { ComponentType } from 'react';

/** An icon of the gallery, and how large it is meant to be shown. */
export interface GalleryIcon {
  iconUrl: string;
  height: number;
  width: number;
}

export interface GalleryRouteProps {
  setGalleryIcon: (iconId: string, icon: GalleryIcon) => void;
  /** Both are empty once the picture that was chosen has been deleted. */
  setGalleryImage: (cropConfigId: string, src: string) => void;
  selectedImageCropConfigId?: string | null;
  selectedIconId?: string | null;
  /** Tell when the gallery opens and closes. */
  onMount?: () => void;
  onUnmount?: () => void;
}

/** The pictures for mails. Who lies below the marketing reaches them through the registry. */
export interface ImageGallery {
  /** Stands where the gallery may open. */
  Route: ComponentType<GalleryRouteProps>;
  navigateTo: () => void;
}

/** What was chosen, with the way to the gallery. */
export interface SelectedImagePreviewProps {
  /** Without it the picture or icon is looked up. */
  externalSrc?: string | null;
  galleryIconId?: string | null;
  galleryCropConfigId?: string | null;
  btnText: string;
  previewImageObjectFit?: 'contain' | 'cover';
  hasError?: boolean;
  helperText?: string;
  shouldOpenModalOnMount?: boolean;
}
