// Forms that nobody sends on an ordinary day. Others fill them in with other records.
export type Form = readonly [method: string, path: string, body?: object];

const attributes = (method: string, path: string, sent: object): Form => [
  method,
  path,
  { data: { attributes: sent } },
];
const none = { all: false, ids: [] };
const everything = { all: true, ids: [] };

export const FORMS: readonly Form[] = [
  attributes('POST', '/api/locations', { name: 'Marylebone North' }),
  attributes('PATCH', '/api/locations/5000001', {
    workingHours: [{ dayOfWeek: 'friday', startTime: 36000, endTime: 50400 }],
  }),
  ['PATCH', '/api/locations/5000001/employee_assignments', { employeeIds: ['5000003'], isConfirmed: true }],
  ['DELETE', '/api/locations/5000002'],
  attributes('PATCH', '/api/online-booking-settings', { advanceNoticeTimeInSeconds: 1209600 }),
  attributes('PATCH', '/api/provider-details', { timeZone: 'America/Los_Angeles' }),
  attributes('PUT', '/api/provider-billing-information', {
    companyName: 'Lumière SARL',
    address: '7 rue de Rivoli',
    postalCode: '75004',
    city: 'Paris',
    countryCode: 'FR',
  }),
  attributes('PUT', '/api/provider/prices-include-tax', { pricesIncludeTax: false }),
  attributes('POST', '/api/closed-dates', {
    start: '2026-04-20',
    description: 'Inventory',
    allLocations: true,
  }),
  attributes('POST', '/api/calendar-sync-settings', {
    type: 'custom',
    syncDirection: 'export',
    name: 'Mine',
    employeeId: '5000001',
  }),

  ['POST', '/api/services/5000001/archive'],
  ['DELETE', '/api/services/5000034'],
  ['DELETE', '/services/memberships/paid-plans/5000001'],
  attributes('PATCH', '/api/voucher-templates/5000001', {
    name: 'Fifty pounds',
    value: '50.00',
    retailPrice: '50.00',
    expirationPeriod: 'months_6',
  }),
  attributes('POST', '/api/deals', {
    dealType: 'manual',
    name: 'First visit',
    discountType: 'fixed',
    discountValue: '5',
    startDate: '2026-03-23',
    oncePerClient: true,
    servicesByLocation: { 5000001: { services: everything, packages: everything } },
    products: { allSelected: true, ids: [] },
    memberships: none,
    vouchers: none,
    employees: everything,
  }),
  attributes('POST', '/api/employee-archive-requests', {
    employeeIds: ['5000003', '5000004'],
    isConfirmed: true,
  }),
  attributes('POST', '/api/employee-deletion-requests', { employeeIds: ['5000003'] }),
  attributes('POST', '/api/v2/employees', {
    firstName: 'Nina',
    email: 'nina@mail.example',
    mobileNumber: '+44 7700 900777',
  }),
  attributes('PATCH', '/api/v2/employees/5000004', { employmentEndDate: '2026-03-31', isConfirmed: true }),

  attributes('PUT', '/api/client-notifications-notification-types-v3/THANK_YOU', { status: 'ENABLED' }),
  attributes('POST', '/api/client-notifications-notification-types-v3/CONFIRMATION/test-email', {
    email: 'ann@example.com',
    emailSubject: 'See you soon',
    body: 'See you',
  }),
  attributes('POST', '/api/blast-marketing-initialize-campaign-requests', {
    channel: 'email',
    campaignType: 'email-composer',
    emailTemplatePresetKey: 'sendUpdate',
  }),
  attributes('PATCH', '/api/blast-marketing-campaigns/5000048', {
    title: 'Glow',
    smsBody: '20% off',
    scheduledAt: '2026-04-28T09:00:00Z',
  }),
  attributes('PUT', '/api/blast-marketing-campaigns/5000048/audience', { allSelected: true }),
  attributes('POST', '/api/blast-marketing-campaigns/5000048/finalization', {
    total: '12.54',
    paymentType: 'balance',
  }),
  attributes('POST', '/api/blast-marketing-campaigns/5000032/follow-ups', {
    channel: 'sms',
    status: 'opened',
    shouldDuplicate: true,
  }),
  attributes('PATCH', '/api/email-composer-templates/5000048', {
    emailSenderName: 'Priya',
    emailReplyTo: 'priya@mail.example',
  }),

  attributes('POST', '/services/customers/referral-sources', { name: 'Flyer' }),
  attributes('POST', '/services/customers/v2/customers', {
    firstName: 'Nina',
    email: 'nina@mail.example',
    contactNumber: '+44 7700 900777',
  }),
  attributes('PATCH', '/services/customers/v2/customers/5000306', {
    email: 'nina@mail.example',
    contactNumber: '+44 7700 900888',
  }),
  attributes('POST', '/services/customers/customers/5000001/notes', { body: 'Mine' }),
  attributes('PATCH', '/services/customers/customer-notes/5000045', { body: 'Changed' }),
  ['DELETE', '/services/customers/customer-notes/5000045'],
  attributes('POST', '/services/consultation-forms/requests', {
    definitionId: '5000005',
    target: { type: 'customer', id: '5000001' },
  }),
  ['PUT', '/services/consultation-forms/requests/5000030/send', {}],
  ['PUT', '/services/consultation-forms/definition-status/5000005'],

  [
    'POST',
    '/services/team-chat/channels',
    { type: 'messaging_public', name: 'Front desk', team: '5', members: [] },
  ],
  ['PATCH', '/services/team-chat/channels/messaging_public:5000002', { frozen: true }],
  [
    'POST',
    '/services/team-chat/channels/messaging_private:5000009/messages',
    { id: 'note-1', text: 'The costs' },
  ],
  ['PUT', '/services/team-chat/channels/messaging_dm:5000013/settings', { hidden: true }],
];
