/*
 * Holds the form state, the selection and the refresh callbacks of the blocked-time drawer in a
 * React context. State changes go through setters that merge one field at a time and re-render
 * consumers, while the refresh callbacks sit in refs and change silently. Outside a provider the
 * defaults apply: the drawer's state is the closed one and the setters do nothing.
 */
import { createContext, useMemo, useState, type ReactNode, type RefObject } from 'react';

/** Shows its own error message when it fails. */
type Refresh = () => Promise<void>;

interface DrawerState {
  formValues?: object;
  isDirty: boolean;
  isValid: boolean;
  errors?: object;
  selectedBlockedTimeGroupId?: string;
  selectedBlockedTimeDate?: string;
  isAwaitingBlockedTimeUpdate: boolean;
}

/**
 * Derives a setter from each state field, so isDirty gives setIsDirty. The -? makes setters
 * required even for optional fields, which can be cleared by passing undefined.
 */
type Setters = {
  [Key in keyof DrawerState as `set${Capitalize<Key>}`]-?: (value: DrawerState[Key]) => void;
};
type RefreshRef = RefObject<Refresh | undefined>;

const CLOSED: DrawerState = { isDirty: false, isValid: false, isAwaitingBlockedTimeUpdate: false };

const createActions = (
  set: (change: Partial<DrawerState>) => void,
  employees: RefreshRef,
  resources: RefreshRef,
) => ({
  refreshEmployeeBlockedTimesList: employees,
  refreshResourceBlockedTimesList: resources,
  // Calling this without an argument removes the callback, so users of the ref must allow for an
  // empty one.
  registerRefreshEmployeeBlockedTimesList: (refresh?: Refresh) => void (employees.current = refresh),
  registerRefreshResourceBlockedTimesList: (refresh?: Refresh) => void (resources.current = refresh),
  ...({
    setFormValues: (formValues) => set({ formValues }),
    setIsDirty: (isDirty) => set({ isDirty }),
    setIsValid: (isValid) => set({ isValid }),
    setErrors: (errors) => set({ errors }),
    setSelectedBlockedTimeGroupId: (selectedBlockedTimeGroupId) => set({ selectedBlockedTimeGroupId }),
    setSelectedBlockedTimeDate: (selectedBlockedTimeDate) => set({ selectedBlockedTimeDate }),
    setIsAwaitingBlockedTimeUpdate: (isAwaitingBlockedTimeUpdate) => set({ isAwaitingBlockedTimeUpdate }),
  } as Setters),
});

/**
 * Returns a new object at each call, so that employees and resources never share a ref.
 */
const noRefresh = (): RefreshRef => ({ current: undefined });

/** The state that the blocked-time drawer shares with the page below it. */
export const BlockedTimeDrawerContext = createContext({
  ...CLOSED,
  ...createActions(() => {}, noRefresh(), noRefresh()),
});
BlockedTimeDrawerContext.displayName = 'BlockedTimeDrawerContext';

export function BlockedTimeDrawerProvider({ children }: { children: ReactNode }) {
  const [state, setState] = useState(CLOSED);
  // Kept in state so that the actions stay the same objects across renders. The function form of
  // setState builds on the latest state, so setIsDirty(true) followed at once by setIsValid(true)
  // keeps both changes.
  const [actions] = useState(() =>
    createActions((change) => setState((known) => ({ ...known, ...change })), noRefresh(), noRefresh()),
  );
  // Consumers re-render when the state changes, not whenever the provider's parent renders.
  const value = useMemo(() => ({ ...state, ...actions }), [state, actions]);
  return <BlockedTimeDrawerContext value={value}>{children}</BlockedTimeDrawerContext>;
}

/** The same flag, for code outside the views. */
export const blockedTimeDrawerDirtyFlag = {
  isDirty: false,
  // Separate from the provider's isDirty: setting one doesn't change the other, and setting this
  // one re-renders nothing.
  set: (isDirty: boolean): void => void (blockedTimeDrawerDirtyFlag.isDirty = isDirty),
};
