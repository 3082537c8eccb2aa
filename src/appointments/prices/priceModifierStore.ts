import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import {
  followModifiers,
  type PriceModifier,
  type RefDict,
  type SelectedPriceModifier,
  toSelectedPriceModifiers,
} from './priceModifiers.ts';

interface State {
  /** Their refs are the drawer's keys. */
  selectedModifiers: readonly SelectedPriceModifier[];
  /** Those that the appointment has been saved with. */
  storedModifiers: readonly SelectedPriceModifier[];
  refToBookingItemKeyDict: RefDict;
  userActionVersion: number;
}

/** The price modifiers chosen for the appointment being edited. */
export const priceModifierStore = createResettableStore(
  (): State => ({
    selectedModifiers: [],
    storedModifiers: [],
    refToBookingItemKeyDict: {},
    userActionVersion: 0,
  }),
  ({ get, set }) => {
    const change = (selectedModifiers: SelectedPriceModifier[]) =>
      set({ selectedModifiers, userActionVersion: get().userActionVersion + 1 });
    return {
      /** When the drawer opens, and whenever somebody else has saved the appointment. */
      follow(storedModifiers: readonly SelectedPriceModifier[], refToBookingItemKeyDict: RefDict) {
        const { selectedModifiers: mine, storedModifiers: before } = get();
        const selectedModifiers = followModifiers(mine, before, storedModifiers);
        set({ selectedModifiers, storedModifiers, refToBookingItemKeyDict });
      },

      /** Sets the modifiers of an item or an add-on. */
      choose(ref: string, modifiers: readonly SelectedPriceModifier[]) {
        const others = get()
          .selectedModifiers.map((one) =>
            one.itemRefs ? { ...one, itemRefs: one.itemRefs.filter((other) => other !== ref) } : one,
          )
          .filter(({ itemRefs }) => itemRefs?.length !== 0);
        change([...others, ...modifiers.map((one) => ({ ...one, itemRefs: [ref] }))]);
      },

      selectOnWhole(modifier: SelectedPriceModifier, isSelected: boolean) {
        const others = get().selectedModifiers.filter(({ id }) => id !== modifier.id);
        change(isSelected ? [...others, modifier] : others);
      },

      /** An answer to an earlier choice must not undo a later one. */
      syncFromResponse(modifiers: readonly PriceModifier[], userActionVersion: number) {
        if (userActionVersion === get().userActionVersion)
          set({ selectedModifiers: toSelectedPriceModifiers(modifiers) });
      },
    };
  },
);
