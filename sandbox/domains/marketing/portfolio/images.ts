import type { World } from '#sandbox/world/World.ts';
import type { PortfolioImage } from '#sandbox/model/onlinePresence.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** The newest first. */
export const imagesAt = (tables: Tables, locationId: string) =>
  tables.portfolioImagesAt(locationId).toSorted((a, b) => b.number - a.number);

/** Another crop is another address, so that no browser shows the one before. */
export const croppedAddress = ({ addressOf }: Pick<World, 'addressOf'>, { id, crop }: PortfolioImage) =>
  addressOf(crop ? `/portfolio-images/${id}?v=${Object.values(crop).join('-')}` : `/storage/${id}`);
