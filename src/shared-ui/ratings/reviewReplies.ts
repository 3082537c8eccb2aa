export const REVIEW_REPLY_DISPLAY_AS = { EMPLOYEE: 'employee', BUSINESS: 'business' } as const;

/** On the marketplace a reply is public; otherwise only the client sees it. */
export const REVIEW_REPLY_VISIBLE_FOR = { MARKETPLACE: 'marketplace', CUSTOMER: 'customer' } as const;
