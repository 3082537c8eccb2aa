/*
 * Keeps the replacement chosen for each location in one Zustand store for the departure modal and
 * its pickers. It outlives them, so the modal has to call `reset`.
 */
import { create } from 'zustand';

interface ReassignAppointmentsState {
  selectedAssignmentStrategy?: string;
  /** The replacement at each location. */
  selectedLocationAssignments: Readonly<Record<string, string>>;
  setSelectedAssignmentStrategy: (strategy: string) => void;
  setEmployeeForLocation: (choice: { locationId: string; employeeId: string }) => void;
  reset: () => void;
}

export const useReassignAppointmentsStore = create<ReassignAppointmentsState>((set) => ({
  selectedLocationAssignments: {},
  setSelectedAssignmentStrategy: (selectedAssignmentStrategy) => set({ selectedAssignmentStrategy }),
  // Copies the map, so other locations keep their choice and subscribers see a new object.
  setEmployeeForLocation: ({ locationId, employeeId }) =>
    set(({ selectedLocationAssignments }) => ({
      selectedLocationAssignments: { ...selectedLocationAssignments, [locationId]: employeeId },
    })),
  // `set` merges, so both fields must be named to be cleared.
  reset: () => set({ selectedLocationAssignments: {}, selectedAssignmentStrategy: undefined }),
}));
