/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: [
    'GET /support-desk/',
    'GET /support-desk/state',
    'POST /support-desk/caller',
    'POST /support-desk/closing',
    'POST /support-desk/end',
    'POST /support-desk/join',
    'POST /support-desk/leave',
    'POST /support-desk/messages',
  ],
  everybody: [
    'availableAgents',
    'kbPopularArticle',
    'otp',
    'phoneSupportEnabled',
    'supportPhoneNumber',
    'GET /services/premium-support/fetch-hubspot-form',
    'GET /services/premium-support/user-look-up',
    'GET /services/support-chat/conversations/running',
    'POST /services/premium-support/submit-hubspot-form',
    'POST /services/support-chat/conversations',
  ],
  /** The chat's service goes by its own token. */
  'whose it is': [
    'GET /services/support-chat/state',
    'POST /services/support-chat/end',
    'POST /services/support-chat/messages',
    'POST /services/support-chat/refreshToken',
  ],
};
