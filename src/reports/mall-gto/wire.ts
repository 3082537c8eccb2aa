/** How a location stands with its mall. */
export const GTO_CONNECTION_STATUS = {
  ENABLED: 'ENABLED',
  /** The mall's server refuses its sign-in. */
  FAILED: 'FAILED',
  /** It has none. */
  DISABLED: 'DISABLED',
} as const;
export type GtoConnectionStatus = keyof typeof GTO_CONNECTION_STATUS;

export const GTO_AUTHENTICATION_TYPES = ['PASSWORD', 'PRIVATE_KEY'] as const;
export type GtoAuthenticationType = (typeof GTO_AUTHENTICATION_TYPES)[number];

/** Why a business turns it off. */
export const GTO_DISABLE_REASONS = ['LEFT_MALL', 'REPORTS_ELSEWHERE', 'DOES_NOT_WORK', 'OTHER'] as const;
export type GtoDisableReason = (typeof GTO_DISABLE_REASONS)[number];

/** Where malls ask for it. */
export const GTO_COUNTRY = 'SG';
export const GTO_FLAG = 'SORVEDA_MALL_GTO_INTEGRATION';
