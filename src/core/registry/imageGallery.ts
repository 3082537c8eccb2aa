import type { ComponentType } from 'react';

/** An icon of the gallery and its intended size. */
export interface GalleryIcon {
  iconUrl: string;
  height: number;
  width: number;
}

export interface GalleryRouteProps {
  setGalleryIcon: (iconId: string, icon: GalleryIcon) => void;
  /** Both texts are empty once the chosen picture has been deleted. */
  setGalleryImage: (cropConfigId: string, src: string) => void;
  selectedImageCropConfigId?: string | null;
  selectedIconId?: string | null;
  /** Called when the gallery opens and closes. */
  onMount?: () => void;
  onUnmount?: () => void;
}

/** The picture gallery for emails. Areas that can't import the marketing area get it from the registry. */
export interface ImageGallery {
  /** Mount it where the gallery may open. */
  Route: ComponentType<GalleryRouteProps>;
  navigateTo: () => void;
}

/** Shows the chosen picture, with a way to open the gallery. */
export interface SelectedImagePreviewProps {
  /** If missing, the picture or icon is looked up. */
  externalSrc?: string | null;
  galleryIconId?: string | null;
  galleryCropConfigId?: string | null;
  btnText: string;
  previewImageObjectFit?: 'contain' | 'cover';
  hasError?: boolean;
  helperText?: string;
  shouldOpenModalOnMount?: boolean;
}
