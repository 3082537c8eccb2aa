// Requests that screens send, about other records: documents, pages and forms.
import {
  type GraphQLInputType,
  type GraphQLSchema,
  isInputObjectType,
  isEnumType,
  isListType,
  isNonNullType,
  parse,
  typeFromAST,
} from 'graphql';
import { findRestDomains } from '#sandbox/http/routes.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { Table } from '#sandbox/world/Table.ts';
import type { Request } from './Attempt.ts';
import { FORMS } from './forms.ts';
import { kindOf } from './records.ts';
import { ALL, type TableName } from './rightsNeeded.ts';

/** All that the screens ask for, and the addresses that they read. */
const modules = await importAll<Record<string, unknown>>('../src/**/*.graphql.ts');
const documents = modules.flatMap(Object.values).filter((text) => typeof text === 'string');
const startingWith = (kind: string) => documents.filter((text) => text.startsWith(kind));
const [mutations, subscriptions] = [startingWith('mutation'), startingWith('subscription')];
const queries = documents.filter((text) => /^(query|\{)/.test(text));
/** What names a record is opened more often than settings. */
const queriesOfRecords = queries.filter((text) => /^[^{]*\$\w*id\b/i.test(text));
const addresses = (await findRestDomains())
  .flatMap(({ root, routes }) =>
    Object.keys(routes)
      .map((route) => route.split(' '))
      .filter(([method]) => method === 'GET')
      .map(([, path]) => root + path),
  )
  .filter((path) => !path.startsWith('/__sandbox'));

type Row = { id: string; businessId?: string };

/** Values for the fields of any input. */
function valuesOf({ tables, today }: Salon, { below, pick, chance }: Random) {
  const some = (name: TableName, businessId = chance(0.93) ? SALON : '7') => {
    const table = tables[name] as unknown as Table<Row>;
    return pick(table.where((one) => !one.businessId || one.businessId === businessId))?.id ?? '5000001';
  };
  const TYPED: Record<string, () => unknown> = {
    permission: () => pick(ALL),
    email: () => 'mine@own.example',
    mobileNumber: () => '+44 7700 900777',
    time: () => '10:00:00',
    currency: () => 'GBP',
    isConfirmed: () => true,
    granted: () => true,
    reportId: () => pick(['sales_summary', 'payments_summary', 'working_hours', 'sales_list']),
  };
  /** An "id" alone names a record of what the request is about. */
  function valueOf(type: GraphQLInputType, name: string, about: string): unknown {
    if (isNonNullType(type)) return valueOf(type.ofType, name, about);
    if (isListType(type))
      return Array.from({ length: 1 + below(2) }, () => valueOf(type.ofType, name, about));
    if (isEnumType(type)) return pick(type.getValues()).name;
    if (isInputObjectType(type)) {
      const fields = Object.values(type.getFields()).filter((one) => isNonNullType(one.type) || chance(0.5));
      const subject = /id$/i.test(name) ? about : `${about} ${name}`;
      return Object.fromEntries(fields.map((one) => [one.name, valueOf(one.type, one.name, subject)]));
    }
    const typed = Object.keys(TYPED).find((word) => name.toLowerCase().endsWith(word.toLowerCase()));
    if (typed && type.name !== 'Int') return TYPED[typed]!();
    if (type.name === 'DateTime') return `${addDays(today(), below(3))}T12:00:00Z`;
    if (type.name === 'Date' || /date|^from$|^to$/i.test(name))
      return addDays(today(), /to|end/i.test(name) ? 3 : below(2));
    const table = /ids?$/i.test(name) ? kindOf(/^ids?$/i.test(name) ? about : name) : undefined;
    const id = table && some(table);
    if (type.name === 'Int' || type.name === 'Float')
      return Number(id) || (/first|limit/.test(name) ? 50 : 1);
    if (type.name === 'Boolean') return chance(0.5);
    return id || (type.name === 'Decimal' || /amount|price|rate/i.test(name) ? '1.00' : 'mine');
  }
  return { some, valueOf };
}

export type Requests = ReturnType<typeof requestsAbout>;

export function requestsAbout(salon: Salon, random: Random) {
  const { tables, today } = salon;
  const schema: GraphQLSchema = salon.schema;
  const { pick, chance } = random;
  const { some, valueOf } = valuesOf(salon, random);

  function bodyOf(query: string) {
    const operation = parse(query).definitions.find((one) => one.kind === 'OperationDefinition')!;
    const [first] = operation.selectionSet.selections;
    const field = first?.kind === 'Field' ? first.name.value : '';
    const variables = (operation.variableDefinitions ?? []).map(({ variable, type }) => {
      const name = variable.name.value;
      return [name, valueOf(typeFromAST(schema, type) as GraphQLInputType, name, field)] as const;
    });
    return { field, body: { query, variables: Object.fromEntries(variables) } };
  }
  function request(query: string): Request {
    const { field, body } = bodyOf(query);
    const path = /reports?\b|getReport/i.test(field) ? '/services/reporting' : '/graphql';
    return [path, { method: 'POST', body }];
  }
  const withOtherIds = (path: string) =>
    path.replace(
      /([\w-]+)\/(:\w+|5\d{6})/g,
      (_, word: string) => `${word}/${some(kindOf(word) ?? 'clients')}`,
    );
  function visit(path: string): Request {
    const search = new URLSearchParams({
      customerId: some('clients'),
      locationId: some('locations'),
      appointmentId: some('appointments'),
      dateFrom: addDays(today(), -9),
      dateTo: addDays(today(), 3),
      from: today(),
      to: addDays(today(), 3),
      limit: '50',
    });
    return [`${withOtherIds(path)}?${search}`];
  }
  function chat(): Request {
    const { type, id } = pick(tables.teamChannels.where(({ businessId }) => businessId === SALON));
    return [`/services/team-chat/${pick([`channels/${type}:${id}/messages`, 'messages?text=zqt'])}`];
  }
  /** The same form with some other records. */
  function refill(value: unknown, name = ''): unknown {
    if (Array.isArray(value)) return value.map((one) => refill(one, name));
    if (value && typeof value === 'object')
      return Object.fromEntries(
        Object.entries(value).map(([key, one]) => [
          key,
          refill(one, /^(id|data|attributes|relationships)$/.test(key) ? name : key),
        ]),
      );
    if (name === 'email') return 'mine@own.example';
    const table = typeof value === 'string' && /^5\d{6}$/.test(value) ? kindOf(name) : undefined;
    return table && chance(0.5) ? some(table) : value;
  }

  return {
    some,
    reading(): Request {
      if (chance(0.04)) return chat();
      return chance(0.6) ? request(pick(chance(0.6) ? queriesOfRecords : queries)) : visit(pick(addresses));
    },
    writing(): Request {
      const [method, path, body] = pick(FORMS);
      const [address, init] = chance(0.4)
        ? ([withOtherIds(path), { method, body: refill(body) }] as const)
        : request(pick(mutations));
      return [address, { ...init, isWrite: true }];
    },
    subscriptions: () => subscriptions.map((query) => bodyOf(query).body),
  };
}
