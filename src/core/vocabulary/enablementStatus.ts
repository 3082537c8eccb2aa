/** A feature is switched on, switched off, or was never set up. */
export const ENABLEMENT_STATUS = { ENABLED: 'enabled', DISABLED: 'disabled', NOT_SET: 'not_set' } as const;
