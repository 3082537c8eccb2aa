import {
  hasActivePin,
  isLocked,
  lockedSince,
  pinSwitchingStateOf,
  placeOf,
} from '#sandbox/engines/access/screenLock.ts';
import {
  countWrongPin,
  forgetWrongPins,
  isGuessedIn,
  isShared,
  noteSignIn,
  placeAt,
} from '#sandbox/engines/access/pinBrowsers.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { signUp } from '#sandbox/salons/people.ts';
import type { Session } from '#sandbox/world/World.ts';
import { UNLOCK_REFUSALS } from '#src/accounts/wire.ts';

const LONGEST_LOCK = 7 * 24 * 3_600_000;
const MOST_WRONG_PINS = 10;

/** These requests pass while the screen is locked, so they don't ask `visit.person`. */
function needPlace({ world, session }: Visit, shownBusinessId?: string | null): Employee {
  const place = placeOf(world, session, shownBusinessId);
  if (!place) throw new Refusal(401, 'Nobody is signed in.');
  return place;
}

const keep = (visit: Visit, session: Session) => ({
  ...signIn(visit, session),
  ...json(pinSwitchingStateOf(visit.world, session, visit.query.get('__pid'))),
});

const changeDevice = (visit: Visit, changes: Session['device']) =>
  keep(visit, { ...visit.session, device: { ...visit.session.device, ...changes } });

/** The screen counts as locked until somebody signs in. */
function endSession(visit: Visit): never {
  signIn(visit, { accountId: null, businessId: null, device: { lockedAt: visit.session.device?.lockedAt } });
  throw new Refusal(401, 'Your session has ended.');
}

/**
 * A PIN is all that a team member needs: who has never signed in gets an account without a password. It also has no
 * address, because nobody has proven the one that the salon has written down: an invitation brings an account that has.
 */
function accountIdOf(visit: Visit, employee: Employee) {
  if (!employee.accountId) {
    const own = { email: '', mobileNumber: '', password: null, identityProviders: [] };
    signUp({ tables: visit.tables, localeCode: visit.askedLanguage }, employee, `pin-${employee.id}`, own);
  }
  return visit.tables.employees.need(employee.id).accountId;
}

export default restDomain({
  'GET /pin-switching-session': (visit) => {
    needPlace(visit);
    return json(pinSwitchingStateOf(visit.world, visit.session, visit.query.get('__pid')));
  },

  /** Reports that somebody is still working. It doesn't unlock anything. */
  'POST /pin-switching-session/heartbeat': (visit) => {
    const { world, session } = visit;
    needPlace(visit);
    return changeDevice(visit, isLocked(world, session) ? {} : { seenAt: world.clock.milliseconds });
  },

  'POST /pin-switching-session/lock': (visit) => {
    const { world, tables, session } = visit;
    const place = needPlace(visit, visit.query.get('__pid'));
    if (!hasActivePin(tables, place)) return changeDevice(visit, {});
    return changeDevice(visit, {
      lockedAt: lockedSince(world, session) ?? world.clock.milliseconds,
      lockedIn: place.businessId,
      formId: undefined,
    });
  },

  /** Locks the screen with a form on it, also for people without a PIN. `/lock` then takes the form away. */
  'POST /pin-switching-session/client-mode': (visit) => {
    const { world, tables, workspace, own, demand, body } = visit;
    demand('EDIT_CLIENT_RESPONSES', 'MANAGE_CONSULTATION_FORMS');
    const { formId } = Object(body) as { formId?: unknown };
    return changeDevice(visit, {
      lockedAt: world.clock.milliseconds,
      lockedIn: workspace.id,
      formId: own(tables.formRequests, String(formId)).id,
    });
  },

  /** Also on a session that is open already: the answer to the first try may have been lost. */
  'POST /pin-switching-session/unlock': (visit) => {
    const { world, tables, session, browser, body } = visit;
    // All windows of the browser lock at once, including one that shows a business without PINs.
    const businessId = session.device?.lockedIn ?? needPlace(visit).businessId;
    // Somebody who has left, or was signed out by a new password, may still know a colleague's PIN. That only helps them
    // on the salon's own tablet.
    const isHeld = session.accountId !== null && isShared(tables, browser, businessId);
    if (!isHeld && !placeAt(tables, session.accountId, businessId)) endSession(visit);
    const now = world.clock.milliseconds;
    if (now - (lockedSince(world, session) ?? now) > LONGEST_LOCK) endSession(visit);
    if (!tables.pinConfigurations.get(businessId)?.enabled)
      throw refusedForm([{ code: UNLOCK_REFUSALS.DISABLED_FOR_PROVIDER }]);

    const { pin } = Object(body) as { pin?: unknown };
    if (browser) noteSignIn(tables, browser, session);
    // A PIN is easily seen at the counter, and opens nobody else's role on a phone of one's own.
    const opensAll = isShared(tables, browser, businessId) && !isGuessedIn(tables, browser, businessId, now);
    if (!opensAll && session.device?.isPinSession) endSession(visit);
    const setting = tables
      .pinsOf(businessId)
      .filter(({ id }) => opensAll || tables.employees.need(id).accountId === session.accountId)
      .find((one) => one.pin === pin);
    if (!setting) {
      if (countWrongPin(tables, browser, businessId, now) >= MOST_WRONG_PINS) endSession(visit);
      changeDevice(visit, {});
      throw refusedForm([{ code: UNLOCK_REFUSALS[opensAll ? 'WRONG_PIN' : 'ONLY_OWN_PIN'] }]);
    }
    forgetWrongPins(tables, browser);
    const employee = tables.employees.need(setting.id);
    if (!hasActivePin(tables, employee)) throw refusedForm([{ code: UNLOCK_REFUSALS.DISABLED_FOR_USER }]);
    const accountId = accountIdOf(visit, employee);
    // A person who had signed in themselves gets their full session back, in their other windows, too.
    if (accountId === session.accountId && !session.device?.isPinSession)
      return keep(visit, { ...session, device: { seenAt: now, openedIn: businessId } });
    return keep(visit, { accountId, businessId, device: { isPinSession: true, seenAt: now } });
  },
});
