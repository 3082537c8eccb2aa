// The words that this area shares with the server. They stand as they are sent.

export const SMART_CAMPAIGN_TYPE = {
  BIRTHDAY: 'birthday',
  RECENT_CUSTOMERS: 'recent_customers',
  BOOK_ONLINE: 'book_online',
  WIN_BACK: 'win_back',
  REWARD_REGULAR: 'reward_regulars',
} as const;
export const SMART_CAMPAIGN_UNLIMITED = 'unlimited';
