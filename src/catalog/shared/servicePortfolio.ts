// Portfolio pictures of a service. The catalog can't import their area, so it registers itself here.
import type { ComponentType } from 'react';

interface ServicePicturesProps {
  serviceId: string;
  locationIds: readonly string[];
}

export const servicePortfolio: { Pictures: ComponentType<ServicePicturesProps> } = { Pictures: () => null };

export const registerServicePictures = (Pictures: ComponentType<ServicePicturesProps>) =>
  void Object.assign(servicePortfolio, { Pictures });
