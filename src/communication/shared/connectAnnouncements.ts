/** What the server calls new about the messages. */
export const CONNECT_ANNOUNCEMENTS = {
  /** A badge on the way to them. */
  OVERVIEW: 'connect_feature_overview_splash',
  /** A tip beside it. */
  TEAM_CHAT_TOUR: 'team_connect_tour',
} as const;
