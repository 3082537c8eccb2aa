interface TapToPayState {
  /** Whether this device can take cards itself. */
  isAvailable: boolean;
  isActivated: (locationId: string) => boolean;
  initialize: (locationId: string) => Promise<void>;
}

const NOT_AVAILABLE: TapToPayState = {
  isAvailable: false,
  isActivated: () => false,
  initialize: () => Promise.reject(new Error('Tap to pay is not available on this device.')),
};

/** The phone as a card terminal. No device can be one yet. */
export const useTapToPay = (): TapToPayState => NOT_AVAILABLE;
