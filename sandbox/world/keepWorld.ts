import { Keeper } from './Keeper.ts';
import { Store, StoreInUse } from './Store.ts';
import type { World } from './World.ts';

interface Kept {
  /** By the machine's clock; undefined for a salon in which nobody has entered anything. */
  leftAt?: Date;
  /** Why nothing is kept this time. */
  refusal?: 'in use' | 'no access';
  /** The new name of an unreadable file that was set aside. */
  putAside?: string;
}

/** From now on, what is entered into the world is kept in this folder, and what is already there is restored. */
export function keepWorld(world: World, folder: string, beginsAnew = false): Kept {
  let store: Store;
  try {
    store = new Store(folder);
  } catch (error) {
    if (error instanceof StoreInUse) return { refusal: 'in use' };
    console.error(error);
    return { refusal: 'no access' };
  }
  if (beginsAnew) store.startAnew('earlier');
  const keeper = new Keeper(store, world);
  try {
    keeper.takeBack();
    const { leftAt } = keeper;
    return {
      putAside: store.putAside,
      ...(leftAt && { leftAt: new Date(leftAt - world.clock.ahead) }),
    };
  } catch (error) {
    console.error(error);
    store.startAnew('unreadable');
    new Keeper(store, world);
    world.reset();
    return { putAside: store.putAside };
  }
}
