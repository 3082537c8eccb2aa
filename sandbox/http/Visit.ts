import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { IncomingHttpHeaders } from 'node:http';
import { may } from '#sandbox/engines/access/permissions.ts';
import { isForClientForm, isLocked } from '#sandbox/engines/access/screenLock.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import { withoutFootprint } from '#sandbox/world/footprint.ts';
import type { Table } from '#sandbox/world/Table.ts';
import { DEMO, worldNamed, type Session, type World } from '#sandbox/world/World.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { Refusal } from './answers.ts';
import { browserOf, readCookie, SESSION_COOKIE, WORLD_COOKIE } from './cookies.ts';

/**
 * What one request works with: the world, the person who asks, and their business. Reading the person refuses
 * visitors who are signed out, and a locked screen.
 */
export class Visit {
  readonly world: World;
  readonly url: URL;
  readonly headers: IncomingHttpHeaders;
  /** The application that links in mails lead to: the one that sends the request, or else the first allowed one. */
  appOrigin = '';
  /** Set for writes from a page, which have to name their business. */
  mustNameBusiness = false;
  readonly sessionCookie: string | undefined;
  /** Identifies the browser as long as it keeps its cookie, also after a sign-out. */
  readonly browser: string | undefined;
  /** The address from which the request comes. Neighbours may share it. */
  connection: string | undefined;
  #goesBy: string | undefined;

  constructor(address: string, headers: IncomingHttpHeaders) {
    this.url = new URL(`http://sandbox${address}`);
    this.headers = headers;
    this.sessionCookie = readCookie(headers, SESSION_COOKIE);
    this.browser = this.sessionCookie && browserOf(this.sessionCookie);
    this.world = worldNamed(this.query.get(WORLD_COOKIE) ?? readCookie(headers, WORLD_COOKIE) ?? DEMO);
    if (headers.host) this.world.host = headers.host;
  }

  get tables() {
    return this.world.tables;
  }

  get query() {
    return this.url.searchParams;
  }

  get session(): Session {
    return this.world.sessionIn(this.browser);
  }

  get person(): Account {
    return withoutFootprint(() => this.#findPerson());
  }

  #findPerson(): Account {
    const person = this.tables.accounts.get(this.session.accountId);
    if (!person) throw new Refusal(401, 'Nobody is signed in.');
    if (isLocked(this.world, this.session) && !isForClientForm(this.session, this.url.pathname))
      throw new Refusal(423, 'The screen is locked.');
    return person;
  }

  /** A PIN is one business's key: it doesn't do for what concerns the account itself. */
  demandSignIn = () => {
    if (this.session.device?.isPinSession)
      throw new Refusal(403, 'You need to sign in with your password for this, not with your PIN code.');
  };

  /** The signed-in person. Refuses somebody who has only used their PIN. */
  get accountHolder(): Account {
    const { person } = this;
    this.demandSignIn();
    return person;
  }

  /** Whether this session reaches one of the person's businesses: a PIN opens only its own. */
  opens = ({ businessId }: { businessId: string }) =>
    !this.session.device?.isPinSession || businessId === this.session.businessId;

  /** The language that the browser asks for first, such as "fr-FR". */
  get askedLanguage(): string | undefined {
    return /^[a-z]{2,3}(-[a-z]{2})?\b/i.exec(this.headers['accept-language'] ?? '')?.[0];
  }

  /** The texts in the page's language or, without one, in the language of the person's account. */
  get words() {
    return wordsIn(this.askedLanguage ?? this.person.localeCode);
  }

  /** The business that the request is aimed at: `__pid`, else the one the person works in at the moment. */
  get workspace(): Business {
    const { businessId } = this.employee;
    return withoutFootprint(() => this.tables.businesses.need(businessId));
  }

  /** Refuses people who are signed out or don't work at this business. */
  admit(): Employee {
    return this.employee;
  }

  /** Whether the person has one of these rights. */
  may = (...rights: PermissionId[]) => {
    const { employee, tables } = this;
    return withoutFootprint(() => rights.some((right) => may(tables, employee, right)));
  };

  /** Refuses people who have none of these rights: 403 over REST, "FORBIDDEN" over GraphQL. */
  demand = (...rights: PermissionId[]) => {
    if (!this.may(...rights))
      throw new Refusal(403, `You need the permission ${rights.join(' or ')} for this.`);
  };

  /** The row of an id that somebody sent. Another business's row is as unknown as none. */
  own = <Row extends { id: string; businessId: string }>(
    table: Table<Row>,
    id: string | null | undefined,
  ) => {
    const row = table.get(id);
    if (row?.businessId !== this.workspace.id)
      throw new Refusal(404, `${id} doesn’t exist in ${table.name}.`);
    return row;
  };

  addressOf = (path: string) => this.world.addressOf(path);

  get #places() {
    const all = this.tables.employeesOfAccount(this.person.id);
    // Whoever has handed the device to a client may have left in the meantime. The client can still send their form.
    const isWithClient = isForClientForm(this.session, this.url.pathname);
    return all.filter((place) => (!place.deletedAt || isWithClient) && this.opens(place));
  }

  /** For a service whose requests name no business: uses the record's business, if the person works there. */
  goBy = (record: { businessId: string } | undefined) => {
    const place = this.#places.find(({ businessId }) => businessId === record?.businessId);
    if (place) this.#goesBy = place.businessId;
  };

  get employee(): Employee {
    return withoutFootprint(() => this.#findEmployee());
  }

  /** Who signed up in the wrong country has left a business behind that is never set up, or waits to be deleted. */
  #isInUse = ({ businessId }: Employee) =>
    !this.tables.deletionRequests.get(businessId) &&
    this.tables.locationsOf(businessId).some(({ deletedAt }) => !deletedAt);

  #findEmployee(): Employee {
    const places = this.#places;
    // Somebody with a merchant account counts as working at the business where they sell with it.
    const sellsAs = (place: Employee, merchantId: string | null) =>
      this.tables
        .merchantAgreementsOf(place.businessId)
        .some((one) => one.employeeId === place.id && one.merchantProviderId === merchantId);
    const at = (id: string | null) =>
      places.find(({ businessId }) => businessId === id) ?? places.find((place) => sellsAs(place, id));
    const named = this.query.get('__pid');
    if (!named && this.mustNameBusiness)
      throw new Refusal(400, 'Which business is this for? Send its ID as __pid.');
    const aimedAt = named || this.#goesBy;
    const { businessId: last } = this.session;
    // Somebody who has left the business that they last worked in continues in another one.
    const employee = aimedAt
      ? at(aimedAt)
      : ((last && at(last)) ?? at(this.world.home) ?? places.find(this.#isInUse) ?? places[0]);
    if (!employee) throw new Refusal(403, `${this.person.firstName} doesn’t work there.`);
    return employee;
  }
}
