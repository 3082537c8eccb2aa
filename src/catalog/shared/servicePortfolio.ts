// The pictures of a service's work. Their area lies above this one, and signs them in.
import type { ComponentType } from 'react';

interface ServicePicturesProps {
  serviceId: string;
  locationIds: readonly string[];
}

export const servicePortfolio: { Pictures: ComponentType<ServicePicturesProps> } = { Pictures: () => null };

export const registerServicePictures = (Pictures: ComponentType<ServicePicturesProps>) =>
  void Object.assign(servicePortfolio, { Pictures });
