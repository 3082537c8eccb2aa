/*
 * Shows the picture that the store holds while a loader is asked for the location's image.
 */
import { useSelector } from 'react-redux';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { loadLocationImage } from './avatarLoaders.ts';
import { locationSelectors } from './locationSelectors.ts';

/** A location's picture, which is loaded when the view opens. */
export function useLocationImage(locationId: string | null | undefined) {
  // Null and an empty text both become undefined, so the read gets a single form of "no location".
  const id = locationId || undefined;
  const image = useSelector((state: StoreState) => locationSelectors.getLocationAvatar(state, id ?? ''));
  // The loader also gets the time at which the stored picture was fetched.
  const { isLoading } = useNewestRead(id, (asked) => loadLocationImage(asked, image?.fetchedTimestamp));
  return { image, isLoading };
}
