/** The state of a location's connection to its mall. */
export const GTO_CONNECTION_STATUS = {
  ENABLED: 'ENABLED',
  /** The mall's server refuses the sign-in. */
  FAILED: 'FAILED',
  /** The location has no connection. */
  DISABLED: 'DISABLED',
} as const;
export type GtoConnectionStatus = keyof typeof GTO_CONNECTION_STATUS;

export const GTO_AUTHENTICATION_TYPES = ['PASSWORD', 'PRIVATE_KEY'] as const;
export type GtoAuthenticationType = (typeof GTO_AUTHENTICATION_TYPES)[number];

/** Why a business turns it off. */
export const GTO_DISABLE_REASONS = ['LEFT_MALL', 'REPORTS_ELSEWHERE', 'DOES_NOT_WORK', 'OTHER'] as const;
export type GtoDisableReason = (typeof GTO_DISABLE_REASONS)[number];

/** The country whose malls require these reports. */
export const GTO_COUNTRY = 'SG';
export const GTO_FLAG = 'SORVEDA_MALL_GTO_INTEGRATION';
