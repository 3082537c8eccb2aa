/**
 * State of a list of locations and of the dialog that removes one, with the actions that change
 * it. A request marks the removal as running and clears the earlier failure flag; then either
 * success takes the item out and closes the dialog, or failure keeps the item and shows the dialog
 * with the error. The remaining fields are carried along unchanged.
 */
export interface LocationsState {
  items: readonly { id: string }[];
  isFetching: boolean;
  error: unknown;
  modalItem: unknown;
  didFail: boolean;
  destroyFail: boolean;
  destroyFetching: boolean;
  modalFetching: boolean;
  modalFail: boolean;
  modalErrors: unknown;
  dragItem: unknown;
  showDeleteModal: boolean;
  withDeleted: boolean;
}

const INITIAL_STATE: LocationsState = {
  items: [],
  isFetching: false,
  error: false,
  modalItem: null,
  didFail: false,
  destroyFail: false,
  destroyFetching: false,
  modalFetching: false,
  modalFail: false,
  modalErrors: {},
  dragItem: null,
  showDeleteModal: false,
  withDeleted: false,
};

const locationDestroyRequested = () => ({ type: 'LOCATION_DESTROY_REQUESTED' }) as const;
const locationDestroySucceeded = (id: string) => ({ type: 'LOCATION_DESTROY_SUCCEEDED', id }) as const;
const locationDestroyFailed = (error: unknown) => ({ type: 'LOCATION_DESTROY_FAILED', error }) as const;

type LocationsAction =
  | ReturnType<typeof locationDestroyRequested>
  | ReturnType<typeof locationDestroySucceeded>
  | ReturnType<typeof locationDestroyFailed>;

/** The older list of locations. Only removing one is still in use. */
export function locationsReducer(state = INITIAL_STATE, given: { type: string }): LocationsState {
  // The cast only helps the type checker: other action types can arrive here and end in the
  // default case.
  const action = given as LocationsAction;
  switch (action.type) {
    case 'LOCATION_DESTROY_REQUESTED':
      return { ...state, destroyFail: false, destroyFetching: true };
    case 'LOCATION_DESTROY_SUCCEEDED':
      return {
        ...state,
        items: state.items.filter(({ id }) => id !== action.id),
        modalItem: null,
        destroyFetching: false,
        showDeleteModal: false,
      };
    case 'LOCATION_DESTROY_FAILED':
      return {
        ...state,
        destroyFail: true,
        destroyFetching: false,
        showDeleteModal: true,
        modalErrors: action.error,
      };
    // Returning the same object tells subscribers that compare by identity that nothing changed.
    default:
      return state;
  }
}
