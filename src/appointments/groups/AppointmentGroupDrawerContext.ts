/*
 * Defines what the group drawers share: the loaded group, its prices, the loading flags and the
 * functions that change a group. The provider fills it, and the components below read it through
 * the hook. Without a provider the defaults apply, which send nothing and change nothing.
 */
import { createContext, use } from 'react';
import { noop } from '#src/core/values/checks.ts';
import type { AppointmentGroup, PurchaseOrderPrices } from './AppointmentGroup.ts';

export interface AppointmentGroupDrawer {
  /**
   * Undefined until setAppointmentGroup has been called with a loaded group.
   */
  appointmentGroup?: AppointmentGroup;
  createAppointmentGroupAndNavigateToGroup: (appointmentIds: string[], locationId: string) => Promise<void>;
  addAppointmentToGroup: (appointmentId: string, groupId: string) => Promise<void>;
  /** Returns the appointment's id, or null without a provider. */
  removeAppointmentFromGroup: (appointmentId: string, groupId: string) => Promise<string | null>;
  /** While a group is being made or extended. */
  shouldShowCalendarLoader: boolean;
  setAppointmentGroup: (group: AppointmentGroup) => void;
  setGroupId: (groupId: string) => void;
  deleteGroup: () => Promise<void>;
  isPurchaseOrderPricesLoading: boolean;
  purchaseOrderPrices: PurchaseOrderPrices;
}

/**
 * Already resolved, so a caller that awaits a default function simply goes on instead of failing
 * on a missing promise.
 */
const done = () => Promise.resolve();

export const AppointmentGroupDrawerContext = createContext<AppointmentGroupDrawer>({
  createAppointmentGroupAndNavigateToGroup: done,
  addAppointmentToGroup: done,
  removeAppointmentFromGroup: () => Promise.resolve(null),
  shouldShowCalendarLoader: false,
  setAppointmentGroup: noop,
  setGroupId: noop,
  deleteGroup: done,
  isPurchaseOrderPricesLoading: false,
  purchaseOrderPrices: new Map(),
});
AppointmentGroupDrawerContext.displayName = 'AppointmentGroupDrawerContext';

export const useAppointmentGroupDrawerContext = () => use(AppointmentGroupDrawerContext);
