/*
 * Holds which place on the calendar has its quick actions open, what those actions are, and
 * whether they are wanted at all. Opening fills the slot store first and the actions store last,
 * so code that reacts to the open actions already finds a position and size. Closing goes the
 * other way round. The on/off choice is kept in local storage as well as in a store, so components
 * follow a change at once.
 */
import { create } from 'zustand';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { gridTaskStore, hasGridTask } from '#src/calendar/picking/gridTaskStore.ts';
import type { CalendarOffer } from '#src/calendar/shared/calendarOffers.ts';

export interface QuickAction {
  id: string;
  label: string;
  icon: DesignIconComponent;
  run: () => void;
}

export interface FocusedSlot {
  /** The time shown on the slot; missing for a box or a whole cell. */
  startTime: string | null;
  /** Relative to the window. */
  position: { x: number; y: number } | null;
  size: { width: number; height: number } | null;
  /** The pointer's position in the window; missing when the keyboard was used. */
  pressedX?: number;
}

const NOWHERE: FocusedSlot = { startTime: null, position: null, size: null, pressedX: undefined };
const slot = create(() => NOWHERE);

/** The place whose quick actions are open. */
export const focusedSlotStore = Object.assign(slot, {
  // State is merged, so this leaves the previous size in place until setFocusedSlotSize is called.
  setFocusedSlot: (place: Pick<FocusedSlot, 'startTime' | 'position' | 'pressedX'>) => slot.setState(place),
  setFocusedSlotSize: (size: FocusedSlot['size']) => slot.setState({ size }),
  // Size and pressedX stay as they were; reset clears them too.
  clearFocusedSlot: () => slot.setState({ startTime: null, position: null }),
  reset: () => slot.setState(NOWHERE),
});

export const quickActionsStore = create<{ open?: { title: string; actions: readonly QuickAction[] } }>(
  () => ({}),
);

/**
 * Labels are turned into text here, so they don't follow a later change, and each action is tied
 * to this one target.
 */
export const toQuickActions = <Target>(offers: readonly CalendarOffer<Target>[], target: Target) =>
  offers.map(({ id, label, icon, onAction }) => ({ id, label: label(), icon, run: () => onAction(target) }));

export function openQuickActions(
  open: { title: string; actions: readonly QuickAction[] },
  { x, y, width, height }: Pick<DOMRect, 'x' | 'y' | 'width' | 'height'>,
  { startTime = null, pressedX }: Partial<Pick<FocusedSlot, 'startTime' | 'pressedX'>> = {},
) {
  // Without a pointer, pressedX is passed as undefined, which overwrites the value left by an
  // earlier press.
  focusedSlotStore.setFocusedSlot({ startTime, position: { x, y }, pressedX });
  focusedSlotStore.setFocusedSlotSize({ width, height });
  quickActionsStore.setState({ open });
}

export function closeQuickActions() {
  // An empty object would be merged and change nothing, so the key has to be set to undefined.
  quickActionsStore.setState({ open: undefined });
  focusedSlotStore.clearFocusedSlot();
}

/**
 * Read once, when the module loads. With nothing stored the choice is on; any stored text other
 * than "true" turns it off.
 */
const choice = create(() => ({
  isOn: (STORAGE_KEYS.get(STORAGE_KEYS.showQuickActionsOnCalendar) ?? 'true') === 'true',
}));

/** Whether this person has quick actions turned on for this device. */
export const quickActionsChoice = Object.assign(choice, {
  set(isOn: boolean) {
    STORAGE_KEYS.set(STORAGE_KEYS.showQuickActionsOnCalendar, String(isOn));
    choice.setState({ isOn });
  },
});

export function useShowQuickActions(): boolean {
  const isPhone = useIsMobile();
  const hasTask = gridTaskStore(hasGridTask);
  const isWanted = choice(({ isOn }) => isOn);
  return isWanted && !isPhone && !hasTask;
}
