import { GraphQLError, parse, subscribe, validate, type ExecutionResult, type GraphQLSchema } from 'graphql';
import type { WebSocket } from 'ws';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Change } from '#sandbox/world/World.ts';
import { SOCKET_CONTROL_TOPIC, SOCKET_EVENT } from '#src/core/wire.ts';

type Payload = Record<string, unknown>;
type Frame = [joinRef: string | null, ref: string | null, topic: string, event: string, payload: Payload];
type Results = AsyncGenerator<ExecutionResult, void, void>;

/** Every open connection, for the control endpoint. */
export const openLines = new Set<Line>();

/** One browser's connection: channels, and the subscriptions whose results they carry. */
export class Line {
  readonly visit: Visit;
  #wire: WebSocket;
  #schema: GraphQLSchema;
  #joined = new Set<string>();
  /** Who has joined, even after they have left the business. */
  #employee: Employee | undefined;
  #subscriptions = new Map<string, Results>();

  constructor(wire: WebSocket, visit: Visit, schema: GraphQLSchema) {
    this.#wire = wire;
    this.visit = visit;
    this.#schema = schema;
    openLines.add(this);
    const forget = visit.world.onEveryChange((change) => this.#tellOf(change));
    // An unreadable message ends this connection, but must not stop the whole sandbox.
    wire.on('message', (data) => void this.#answer(String(data)).catch(() => wire.close()));
    wire.on('error', () => wire.terminate());
    wire.on('close', () => {
      forget();
      openLines.delete(this);
      for (const id of this.#subscriptions.keys()) this.#end(id);
    });
  }

  /** Sends the page a message that isn't an answer. */
  push(topic: string, event: string, payload: Payload) {
    this.#send([null, null, topic, event, payload]);
  }

  drop() {
    this.#wire.terminate();
  }

  #send(frame: Frame) {
    this.#wire.send(JSON.stringify(frame));
  }

  async #answer(message: string) {
    const [joinRef, ref, topic, event, payload] = JSON.parse(message) as Frame;
    const { world } = this.visit;
    if (event === 'heartbeat' && world.outside.heartbeat === false) return;
    if (event !== 'heartbeat')
      world.record({ method: 'SOCKET', address: topic, operation: event, body: payload });
    const reply = await this.#handle(topic, event, payload).then(
      (response) => ({ status: 'ok', response }),
      (error: unknown) => ({ status: 'error', response: { reason: String(error) } }),
    );
    this.#send([joinRef, ref, topic, 'phx_reply', reply]);
    if (event === 'phx_leave') this.#send([joinRef, ref, topic, 'phx_close', {}]);
    // A subscription's results are only sent once the page has joined its topic.
    if (event === 'phx_join') void this.#deliver(topic);
  }

  async #handle(topic: string, event: string, payload: Payload): Promise<Payload> {
    if (event === 'phx_join') {
      this.#employee = this.#admit();
      this.#joined.add(topic);
      const { businessId } = this.#employee;
      return { isUpToDate: !this.visit.world.hasChangedWithin(Number(payload.unheard), businessId) };
    }
    if (event === 'phx_leave') this.#joined.delete(topic);
    if (event === SOCKET_EVENT.DOCUMENT) return { subscriptionId: await this.#subscribe(payload) };
    if (event === SOCKET_EVENT.UNSUBSCRIBE) this.#end(String(payload.subscriptionId));
    return {};
  }

  /** A connection stays with one business: somebody who leaves it may have another, and would go on listening. */
  #admit(): Employee {
    const employee = this.visit.admit();
    this.visit.goBy(employee);
    return employee;
  }

  async #subscribe({ query, variables }: Payload): Promise<string> {
    this.#admit();
    const document = parse(String(query));
    const [error] = validate(this.#schema, document);
    if (error) throw error;
    const results = await subscribe({
      schema: this.#schema,
      document,
      variableValues: variables as Payload,
      contextValue: { visit: this.visit },
    });
    if (!(Symbol.asyncIterator in results)) throw results.errors?.[0] ?? new GraphQLError('No results');
    const id = `subscription:${crypto.randomUUID()}`;
    this.#subscriptions.set(id, results);
    return id;
  }

  async #deliver(id: string) {
    try {
      for await (const result of this.#subscriptions.get(id) ?? [])
        this.push(id, SOCKET_EVENT.DATA, { result });
    } catch (error) {
      // A refusal means that the person has signed out in the meantime, which just ends the subscription.
      if (!(error instanceof Refusal)) console.error(error);
      this.#end(id);
    }
  }

  #end(id: string) {
    void this.#subscriptions.get(id)?.return();
    this.#subscriptions.delete(id);
  }

  #tellOf({ businessId, ...change }: Change) {
    if (!this.#joined.has(SOCKET_CONTROL_TOPIC)) return;
    if (this.#worksAt(businessId)) this.push(SOCKET_CONTROL_TOPIC, SOCKET_EVENT.CHANGED, change);
    else if (this.#isDismissedBy(change))
      this.push(SOCKET_CONTROL_TOPIC, SOCKET_EVENT.CHANGED, { ...change, ids: [this.#employee!.id] });
  }

  /** People who have just been archived, or whose PIN has ended, still learn that, and nothing else. */
  #isDismissedBy({ table, ids }: Omit<Change, 'businessId'>) {
    const { id, accountId } = this.#employee!;
    const { accountId: now, device } = this.visit.session;
    return table === 'employees' && ids.includes(id) && (now === accountId || Boolean(device?.isClosed));
  }

  /** False as well once the person has signed out. */
  #worksAt(businessId: string) {
    try {
      return this.visit.workspace.id === businessId;
    } catch {
      return false;
    }
  }
}
