export const PAYMENTS_PROVIDER = { ADYEN: 'ADYEN', CHECKOUT: 'CHECKOUT' } as const;

export const TERMINAL_STAGE = { READY_FOR_ACTIVATION: 'ready_for_activation', ACTIVE: 'active' } as const;
export const TERMINAL_STATUS = { ONLINE: 'online', OFFLINE: 'offline' } as const;

export interface TerminalFields {
  id: string;
  /** What the business calls it. */
  label: string;
  serialNumber: string;
  model: string;
  stage: (typeof TERMINAL_STAGE)[keyof typeof TERMINAL_STAGE];
  status: (typeof TERMINAL_STATUS)[keyof typeof TERMINAL_STATUS];
}
