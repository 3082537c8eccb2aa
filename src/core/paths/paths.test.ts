// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { newWaitlistEntryUrl, waitlistEntryDrawerUrl } from '#src/appointments/paths.ts';
import { packageDrawerUrl, productDrawerUrl } from '#src/catalog/paths.ts';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { referralInvitePath } from '#src/engagement/paths.ts';
import { dealAgreementRedirectUrl } from '#src/marketing/paths.ts';
import { locationAddressEditPath } from '#src/settings/paths.ts';
import { buildMailtoLink, buildPhoneLink } from './contactLinks.ts';
import { fillRouteTemplate } from './fillRouteTemplate.ts';
import { alertsUrl, supportDrawerUrl } from './generalPaths.ts';

// The rows of the table are evaluated while this file loads, so the address must be set before
// them; a `beforeEach` would run too late. The expected `/catalogue` and `day=2` of the first rows
// come from here.
currentHistory().replace('/catalogue/drawer/product/1?day=2');

/**
 * A URL has the `pathname` and `search` that the builders read from a location. The host doesn't
 * show in the results.
 */
const on = (address: string) => new URL(address, 'https://app.invalid');
/**
 * Both places at the end are optional. With a service but no pricing level the last one is empty,
 * which leaves the slash in `/x/edit/5/`.
 */
const editor = fillRouteTemplate('/x/:mode/:serviceId?/:pricingLevelId?');

// Each row holds a name, the built address and the expected one. Opening help again must not nest:
// the path is cut at the first support drawer, so `/support/phone` is replaced while the
// appointment drawer below it stays. The mail is given its body first, yet the subject leads,
// because `buildMailtoLink` sets the order.
test.each([
  ['another drawer gives way', packageDrawerUrl('7'), '/catalogue/drawer/package/7?day=2'],
  ['a drawer with a tab', packageDrawerUrl('7', 'activity'), '/catalogue/drawer/package/7/activity?day=2'],
  ['an id with a slash', productDrawerUrl('a/b'), '/catalogue/drawer/product/a%2Fb?day=2'],
  ['an id with a question mark', clientDrawerPath('7?x'), '/clients/list/drawer/clients/7%3Fx'],
  ['a drawer without parameters', supportDrawerUrl(on('/calendar?day=2')), '/calendar/drawer/support/?day=2'],
  [
    'help over another drawer',
    supportDrawerUrl(on('/calendar/drawer/new-appointment?x=1')),
    '/calendar/drawer/new-appointment/drawer/support/?x=1',
  ],
  [
    'help again',
    supportDrawerUrl(on('/calendar/drawer/new-appointment/drawer/support/phone')),
    '/calendar/drawer/new-appointment/drawer/support/',
  ],
  ['an entry', waitlistEntryDrawerUrl(on('/calendar'), '5'), '/calendar/drawer/waitlist/entry/5'],
  ['alerts', alertsUrl(on('/calendar?x=1')), '/calendar/alerts?x=1'],
  ['alerts again', alertsUrl(on('/calendar/alerts?x=1')), '/calendar/alerts?x=1'],
  ['an invitation for anybody', referralInvitePath(), '/referrals/invite'],
  ['a slash at the end stays', locationAddressEditPath('5'), '/setup/location/5/address/edit/'],
  ['a reference', dealAgreementRedirectUrl('a&b=c'), '/deal-agreement/redirection?dealRef=a%26b%3Dc'],
  ['an editor for something new', editor(), '/x/add/'],
  ['an editor', editor({ mode: 'edit', serviceId: 5, redirectTo: '/a?b' }), '/x/edit/5/?redirectTo=%2Fa%3Fb'],
  [
    'a drawer keeps its state to itself',
    newWaitlistEntryUrl(on('/calendar?view=day&appt_startDate=2026-03-19&date=x')),
    '/calendar/drawer/waitlist/new-waitlist/?view=day&date=x',
  ],
  ['an empty mail', buildMailtoLink({ to: 'a@b.example' }), 'mailto:a@b.example'],
  [
    'a mail',
    buildMailtoLink({ to: 'a?b@c.example', body: 'x\ny', subject: 'Hi & bye' }),
    'mailto:a%3Fb@c.example?subject=Hi%20%26%20bye&body=x%0Ay',
  ],
  ['a call', buildPhoneLink('+44 (20) 7946-0958'), 'tel:+442079460958'],
])('%s', (_, address, expected) => expect(address).toBe(expected));
