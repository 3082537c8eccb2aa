export const SOCIAL_NETWORK_TYPES = ['INSTAGRAM', 'TIKTOK', 'FACEBOOK', 'YOUTUBE', 'PINTEREST', 'X'] as const;
export type SocialNetworkType = (typeof SOCIAL_NETWORK_TYPES)[number];
export const SOCIAL_HANDLE = /^\w[\w.-]{0,59}$/;

/** A professional profile's limits: characters of its texts, pictures, and pixels of a picture's shorter side. */
export const PROFILE_LIMITS = { headline: 60, about: 600, images: 30, imageSide: 500 } as const;
