import type { IncomingHttpHeaders } from 'node:http';
import type { Business } from '#sandbox/model/business.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import { worldNamed, type Session, type World } from '#sandbox/world/World.ts';
import { Refusal } from './answers.ts';
import { readCookie, SESSION_COOKIE, WORLD_COOKIE } from './cookies.ts';

/** One request's view: the world, who asks, and for which business. Asking who it is refuses those who are signed out. */
export class Visit {
  readonly world: World;
  readonly url: URL;
  readonly headers: IncomingHttpHeaders;

  constructor(address: string, headers: IncomingHttpHeaders) {
    this.url = new URL(`http://sandbox${address}`);
    this.headers = headers;
    this.world = worldNamed(readCookie(headers, WORLD_COOKIE) ?? 'demo');
  }

  get tables() {
    return this.world.tables;
  }

  get query() {
    return this.url.searchParams;
  }

  get token() {
    return readCookie(this.headers, SESSION_COOKIE);
  }

  /** Until somebody signs in or out by hand, the owner of the main salon is there. */
  get session(): Session {
    const stored = this.token && this.world.sessions.get(this.token);
    return stored || { accountId: this.world.person('owner')!.id, businessId: null };
  }

  get person(): Account {
    const person = this.tables.accounts.get(this.session.accountId);
    if (!person) throw new Refusal(401, 'Nobody is signed in.');
    return person;
  }

  /** The business that the request is aimed at: `__pid`, else the one the person works in at the moment. */
  get workspace(): Business {
    return this.tables.businesses.need(this.employee.businessId);
  }

  /** Refuses who is signed out or works elsewhere. */
  admit(): Employee {
    return this.employee;
  }

  get employee(): Employee {
    const places = this.tables.employeesOfAccount(this.person.id);
    const at = (businessId: string | null) => places.find((place) => place.businessId === businessId);
    const aimedAt = this.query.get('__pid') || this.session.businessId;
    const employee = aimedAt ? at(aimedAt) : (at(this.world.home) ?? places[0]);
    if (!employee) throw new Refusal(403, `${this.person.firstName} does not work there.`);
    return employee;
  }
}
