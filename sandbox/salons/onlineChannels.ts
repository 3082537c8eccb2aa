/** How clients book online. As many call or come by. */
export const ONLINE_CHANNELS = [
  'book_now_link',
  'quorvel_marketplace',
  'book_now_link',
  'social',
  'marketing',
] as const;
