/** The announcements about messages, as the server names them. */
export const CONNECT_ANNOUNCEMENTS = {
  /** A badge on the link to the messages. */
  OVERVIEW: 'connect_feature_overview_splash',
  /** A tip beside that link. */
  TEAM_CHAT_TOUR: 'team_connect_tour',
} as const;
