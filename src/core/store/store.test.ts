/*
 * Runs the entity store as a whole: documents are dispatched, the reducer fills the tables, and
 * selectors read them back. The tests share one store, which `resetData` clears before each of
 * them. Many checks compare by identity, because selectors promise the same object until their
 * result changes.
 */
import { beforeEach, expect, test } from 'vitest';
import { Alert } from '#src/core/entities/Alert.ts';
import { DraggingEvent } from '#src/core/entities/DraggingEvent.ts';
import { Employee } from '#src/core/entities/Employee.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { ApiModel, providerTime, relation } from './ApiModel.ts';
import { resetData } from './dataEpoch.ts';
import { orm } from './orm.ts';
import { bindDispatchers, createOrmActions } from './ormActions.ts';
import { bulkJsonApiOrmUpdate, jsonApiOrmUpdate, resetOrmModelState } from './ormReducer.ts';
import { bindSelectorsToStore, wrapSelectors } from './ormSelectors.ts';
import { dispatchGlobally, enableMaintenancePage, store, type Action } from './store.ts';

/**
 * `startsAt` is text when it arrives and a moment in the business's time zone when a session reads
 * it.
 */
interface Visit {
  id: string;
  startsAt: string | Temporal.ZonedDateTime | null;
  employee: string | null;
}
const Visit = new ApiModel<Visit>({
  modelName: 'Visit',
  jsonApiType: 'visits',
  fields: { startsAt: providerTime, employee: relation('employees') },
});
// Must happen before the first visit is received, since records of a type without a model are left
// out.
orm.register(Visit);

const alert = (id: string, title = id) => ({ type: 'alerts', id, attributes: { title } });
const employee = (id: string, locations: string[] = []) => ({
  type: 'employees',
  id,
  attributes: { name: id },
  relationships: { locations: { data: locations.map((location) => ({ type: 'locations', id: location })) } },
});
/**
 * `data` may be one record or a list; the reducer takes both.
 */
const receive = (data: unknown, included?: unknown) => store.dispatch(jsonApiOrmUpdate({ data, included }));

const selectors = wrapSelectors({
  getAlerts: (session) => session.all(Alert).filter(({ title }) => title !== 'hidden'),
  getAlert: (session, id: string) => session.get(Alert, id),
  getEmployee: (session, id: string) => session.get(Employee, id),
  getVisit: (session, id: string) => session.get(Visit, id),
  getDragged: (session) => session.all(DraggingEvent),
});
/**
 * Takes the state at the moment of the call, so two reads around a dispatch see different states.
 */
const read = <Args extends unknown[], Result>(
  selector: (state: ReturnType<typeof store.getState>, ...args: Args) => Result,
  ...args: Args
) => selector(store.getState(), ...args);

beforeEach(resetData);

test('a document fills the tables of its types, and a page adds to the page before', () => {
  // No model is registered for "unheard-of", so that record is skipped without an error, although
  // its id equals that of an alert.
  receive([alert('1'), alert('2')], [employee('7'), { type: 'unheard-of', id: '1' }]);
  // Alert 2 is updated in its old place and alert 3 is added at the end, which gives 1, new, 3.
  receive([alert('2', 'new'), alert('3')]);
  expect(read(selectors.getAlerts).map(({ title }) => title)).toEqual(['1', 'new', '3']);
  expect(read(selectors.getEmployee, '7')?.name).toBe('7');
});

test('a repeated related id counts once, and an emptied relation is empty', () => {
  receive(employee('7', ['1', '2', '1']));
  expect(read(selectors.getEmployee, '7')?.locations).toEqual(['1', '2']);
  receive({ type: 'visits', id: 'v', relationships: { employee: { data: { type: 'employees', id: '7' } } } });
  // A null relation says that there is no employee, and is written. A relation without `data`
  // would leave the old id in place.
  receive({ type: 'visits', id: 'v', relationships: { employee: { data: null } } });
  expect(read(selectors.getVisit, 'v')?.employee).toBeNull();
});

test('a selector gives the same object until what it read changes', () => {
  receive([alert('1'), alert('2', 'hidden')]);
  const before = read(selectors.getAlerts);
  // Changes only the table of employees, which the selector never read.
  receive(employee('7'));
  // Repeats what is already known, so the merge returns the same row and the table stays the same.
  receive(alert('1'));
  // This does change the table of alerts, and the selector has to run again. Its new list holds
  // the same single row, however, so the earlier list is returned.
  receive(alert('3', 'hidden'));
  expect(read(selectors.getAlerts)).toBe(before);
  receive(alert('1', 'new'));
  expect(read(selectors.getAlerts)).not.toBe(before);
});

test('each row of a long list keeps its own answer', () => {
  const { getLabel } = wrapSelectors({
    getLabel: (session, id: string) => ({ text: session.get(Alert, id)?.title }),
  });
  // Answers are kept by first argument, for up to 200 of them, so 150 ids fit. A single list of 20
  // answers would have lost the first 130 labels.
  const ids = Array.from({ length: 150 }, (_, index) => String(index));
  receive(ids.map((id) => alert(id)));
  const labels = ids.map((id) => read(getLabel, id));
  receive(employee('7'));
  expect(ids.every((id, index) => read(getLabel, id) === labels[index])).toBe(true);
});

test('the reset empties every slice and brings back the rows that always exist', () => {
  const { drag } = bindDispatchers(
    store,
    createOrmActions({ drag: (session) => session.update(DraggingEvent, '0', { draggingEvent: 'x' }) }),
  );
  // Fills three parts of the state, the alerts, the dragging row and the maintenance flag, to show
  // that one reset clears them all.
  receive(alert('1'));
  drag();
  store.dispatch(enableMaintenancePage());
  expect([store.getState().maintenance, read(selectors.getDragged)[0]?.draggingEvent]).toEqual([true, 'x']);

  resetData();
  expect(store.getState()).toMatchObject({ maintenance: false, locations: { items: [] } });
  expect(read(selectors.getAlerts)).toEqual([]);
  // The row with id 0 was never received: it belongs to the initial table and returns with its
  // fields set to null.
  expect(read(selectors.getDragged)).toEqual([{ id: '0', draggingEvent: null, initialDraggingEvent: null }]);
});

test('a mutation changes the store once, gives its result, and leaves no trace when it throws', () => {
  const passed: Action[] = [];
  // Records the plain actions that reach the store. Thunks are functions and aren't counted.
  const spy = {
    ...store,
    dispatch: ((action: Action) => {
      const result = store.dispatch(action);
      if (typeof action === 'object') passed.push(action);
      return result;
    }) as typeof store.dispatch,
  };
  const creators = createOrmActions({
    removeAlertsFromORM(session, isBroken: boolean) {
      const count = session.all(Alert).length;
      session.deleteAll(Alert);
      if (isBroken) throw new Error('broken');
      return count;
    },
  });
  // Calls the thunk by hand, so that its dispatch goes through the spy while it reads the real
  // state.
  const remove = (isBroken: boolean) => creators.removeAlertsFromORM(isBroken)(spy.dispatch, store.getState);

  receive([alert('1'), alert('2')]);
  // The session had already deleted both alerts when the error came, but its state was never
  // dispatched.
  expect(() => remove(true)).toThrow('broken');
  expect(read(selectors.getAlerts)).toHaveLength(2);
  // The second call finds no alerts and still dispatches, so two successful calls make two
  // actions. The call that threw adds none.
  expect([remove(false), remove(false)]).toEqual([2, 0]);
  expect(read(selectors.getAlerts)).toEqual([]);
  const action = { type: 'REMOVE_ALERTS_FROM_ORM', meta: { type: 'RAW_ORM_UPDATE' } };
  expect(passed).toEqual([expect.objectContaining(action), expect.objectContaining(action)]);
});

test('several answers appear at once; one without a body counts as empty', () => {
  let changes = 0;
  // Counts how often subscribers are notified; three answers in one action must give one
  // notification.
  const stop = store.subscribe(() => changes++);
  // The answers differ on purpose: a list, no body at all, and a single record instead of a list.
  store.dispatch(
    bulkJsonApiOrmUpdate([{ body: { data: [alert('1')] } }, {}, { body: { data: alert('2') } }]),
  );
  stop();
  expect([changes, read(selectors.getAlerts).length]).toEqual([1, 2]);
  store.dispatch(resetOrmModelState(['Alert']));
  expect(read(selectors.getAlerts)).toEqual([]);
});

test('provider-time fields are read on the business clock and written as they came', () => {
  const startsAt = '2026-07-01T22:30:00Z';
  receive([
    { type: 'visits', id: 'v', attributes: { startsAt } },
    { type: 'visits', id: 'w', attributes: { startsAt: null } },
  ]);
  receive({ type: 'providers', id: '5', attributes: { timeZone: 'Europe/Prague' } });
  // Prague is two hours ahead of UTC in July, so 22:30 becomes 00:30 on the next day.
  expect(String(read(selectors.getVisit, 'v')?.startsAt)).toBe('2026-07-02T00:30:00+02:00[Europe/Prague]');
  expect(read(selectors.getVisit, 'v')).toBe(read(selectors.getVisit, 'v'));
  expect(read(selectors.getVisit, 'w')?.startsAt).toBeNull();

  // The visit itself stays the same here. Only the provider's time zone changes, and the selector
  // must still give a new moment: 22:30 plus 5:30 is 04:00.
  receive({ type: 'providers', id: '5', attributes: { timeZone: 'Asia/Kolkata' } });
  expect(String(read(selectors.getVisit, 'v')?.startsAt)).toContain('04:00:00+05:30');
  // Text goes out exactly as it was given, without a conversion to the business's time zone, and
  // the employee's id becomes a typed reference again.
  expect(Visit.toApiResource({ startsAt, employee: '7' }).data).toEqual({
    type: 'visits',
    attributes: { startsAt },
    relationships: { employee: { data: { type: 'employees', id: '7' } } },
  });
});

test('bound selectors read the store of the moment, and what they write is thrown away', () => {
  const bound = bindSelectorsToStore(store, {
    alerts: {
      countWith: (session, extra: string) => {
        // Writes to the session of this one call; nothing dispatches its state.
        session.put(Alert, { id: extra } as Alert);
        return session.all(Alert).length;
      },
    },
  });
  receive(alert('1'));
  // Each call starts from the one stored alert and adds its own, so both count 2. If the first
  // write had been kept, the second call would count 3.
  expect([bound.alerts.countWith('2'), bound.alerts.countWith('3')]).toEqual([2, 2]);
  expect(read(selectors.getAlerts)).toHaveLength(1);
});

test('code outside the views dispatches without knowing the store', () => {
  dispatchGlobally(enableMaintenancePage());
  expect(store.getState().maintenance).toBe(true);
  const promise = Promise.resolve(1);
  // A dispatched function is called, and its return value is handed back untouched, here the very
  // same promise.
  expect(store.dispatch(() => promise)).toBe(promise);
});

test('two models can not fill their tables from one type', () => {
  // Has the type of `Provider` but another model name. Registering fails before anything is
  // replaced, so `Provider` keeps its table.
  const impostor = new ApiModel({ modelName: 'Impostor', jsonApiType: Provider.jsonApiType });
  expect(() => orm.register(impostor)).toThrow('"providers" already fills Provider');
});
