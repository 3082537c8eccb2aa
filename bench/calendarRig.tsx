// The real calendar view over its real stores, and the same boxes written by hand: bench/calendar.ts measures both.
import '#src/design-system/tokens/global.css';
import { flushSync } from 'react-dom';
import { createRoot, type Root } from 'react-dom/client';
import { Provider } from 'react-redux';
import type { CalendarDayRecord } from '#src/calendar/data/bookingsQuery.ts';
import { calendarBookingsStore, readDay } from '#src/calendar/data/calendarBookingsStore.ts';
import { keepUnchangedEvents } from '#src/calendar/data/calendarEvents.ts';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { followTimelines } from '#src/calendar/data/followTimelines.ts';
import { columnCacheKey } from '#src/calendar/data/visibilityFiltersCacheKeys.ts';
import { registerCalendarDragEngine } from '#src/calendar/drag/calendarDragEngine.ts';
import { createDragEngine } from '#src/calendar/drag/createDragEngine.ts';
import { dragPermissionStore } from '#src/calendar/drag/dragPermissionStore.ts';
import { placeDrop } from '#src/calendar/drag/placeDrop.ts';
import { eventColors } from '#src/calendar/event-box/eventColors.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { TimelineView } from '#src/calendar/timeline/TimelineView.tsx';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { store } from '#src/core/store/store.ts';

export interface BenchBooking {
  id: string;
  /** Whose booking it is. */
  person: string;
  /** Minutes after midnight. */
  start: number;
  end: number;
  title: string;
}

/**
 * The order of the people is the order of the columns, in both forms.
 */
export interface BenchDay {
  /** "2026-03-19" */
  date: string;
  people: { id: string; name: string }[];
  bookings: BenchBooking[];
}

const { EMPLOYEE } = BOOKABLE_ASSET_TYPE;
const COLORS = ['BLUE', 'TEAL', 'LAVENDER', 'PINK', 'GREEN', 'ORANGE', 'CORAL', 'LIME'] as const;
const LOCATION = '1';

type Column = CalendarDayRecord['columns'][number];

const two = (number: number) => String(number).padStart(2, '0');
/**
 * Minutes become a time with its zone: 870 on 2026-03-19 is "2026-03-19T14:30:00+00:00[UTC]". The
 * settings at the end of the file use the same zone.
 */
const moment = (date: string, minutes: number) =>
  `${date}T${two(Math.floor(minutes / 60))}:${two(minutes % 60)}:00+00:00[UTC]`;

/**
 * The digits of the id choose the colour, so a person has the same one on every day and in both
 * forms: "11" leaves 3 after division by 8, which is PINK.
 */
const colorOf = (person: string) => COLORS[Number(person.replace(/\D/g, '')) % COLORS.length]!;
const hueOf = ({ person }: BenchBooking) => APPOINTMENT_COLOR_KEYS[colorOf(person)];

/** A booking as the server sends it. */
function toRecord(date: string, { id, person, start, end, title }: BenchBooking): Column['events'][number] {
  const color = colorOf(person);
  // Bookings count in minutes, the record in seconds: half an hour is 1,800.
  const length = (end - start) * 60;
  return {
    id,
    type: 'booking',
    start: moment(date, start),
    end: moment(date, end),
    indicatorKind: null,
    isHiddenByVisibilityFilters: false,
    bookingTimeSegments: [
      {
        type: 'SERVICING',
        totalDurationInSeconds: length,
        baseDurationInSeconds: length,
        sortingId: 1,
        isMainServicingTime: true,
      },
    ],
    details: {
      __typename: 'CalendarBookingEvent',
      appointmentId: id,
      parentBookingId: null,
      relatedBookingIds: [],
      hasSale: false,
      hasDraftSale: false,
      saleOrderId: null,
      salePaymentStatus: null,
      appointmentGroupId: null,
      packageInstanceId: null,
      isRecurring: false,
      status: 'CONFIRMED',
      statusLabelId: '1',
      notes: '',
      customerId: id,
      customerName: title,
      isNewCustomer: false,
      employeeId: person,
      employeeRequested: false,
      resourceIds: [],
      service: {
        id: '1',
        name: 'Cut and finish',
        pricingLevelId: '1',
        pricingLevelName: '',
        serviceGroup: { appointmentColor: color },
      },
      legacyCompatibility: {
        servicePricingLevelId: '1',
        servicePricingLevelName: '',
        serviceGroupColor: color,
      },
    },
  };
}

/**
 * Gives one column for each person, in the order of the people. Somebody without bookings still
 * gets a column, with no events in it.
 */
function writeAnswer({ date, people, bookings }: BenchDay) {
  const records = Map.groupBy(bookings, ({ person }) => person);
  return people.map(({ id }): Column => ({
    id,
    type: 'EMPLOYEES',
    events: (records.get(id) ?? []).map((booking) => toRecord(date, booking)),
  }));
}

/** Puts the bookings of some people into the store, as an answer of the server would. */
function receive(asked: BenchDay, columns = writeAnswer(asked)) {
  const { date, people, bookings } = asked;
  // People, assets and columns share one order, as the loop below finds the asset of a value by
  // its index alone.
  const assets = people.map(({ id }) => ({ type: EMPLOYEE, id }));
  const day = { date, count: bookings.length, matchingCount: bookings.length, columns };
  // A new map goes into the store, with the columns that are not part of this answer carried over.
  const entries = new Map(calendarBookingsStore.getState().entries);
  for (const [index, value] of readDay(day, assets).entries()) {
    const key = columnCacheKey({ locationId: LOCATION, date, bookableAsset: assets[index]! });
    // A column that is already there is compared with its new value first; one that arrives for
    // the first time is stored as it was read.
    const known = entries.get(key)?.value;
    const kept = known ? keepUnchangedEvents(known, value) : value;
    entries.set(key, { date, value: kept, request: 1, askedAt: Date.now() });
  }
  calendarBookingsStore.setState({ entries });
}

/**
 * The bookings are stored before the calendar turns to the day, so they are there when it asks for
 * them. Without an answer, receive writes one itself, as happens for the next day.
 */
function show(day: BenchDay, answer?: Column[]) {
  receive(day, answer);
  calendarStore.setState({
    calendarDate: day.date,
    calendarView: CALENDAR_VIEW.DAY,
    calendarLocationId: LOCATION,
    calendarBookableAssets: [{ type: EMPLOYEE, id: 'all' }],
    columns: day.people.map((person) => ({ type: EMPLOYEE, ...person })),
  });
}

let root: Root | undefined;
/**
 * Written by prepare and used by the mount that follows it.
 */
let answer: Column[] | undefined;

const rig = {
  /** Prepared outside the measurement: writing the answer is the server's work, not the page's. */
  prepare(day: BenchDay) {
    answer = writeAnswer(day);
  },
  /** Opens a day in an element. */
  mount(day: BenchDay, element: HTMLElement) {
    // What an earlier mount left goes first, both the tree and the stored bookings, so that
    // opening starts from nothing. flushSync has the boxes in the document by the time the call
    // returns, and so within the time measured.
    root?.unmount();
    calendarBookingsStore.setState({ entries: new Map() });
    show(day, answer);
    root = createRoot(element);
    flushSync(() =>
      root!.render(
        <Provider store={store}>
          <div style={{ position: 'relative', display: 'flex', height: element.clientHeight || '100vh' }}>
            <TimelineView />
          </div>
        </Provider>,
      ),
    );
  },
  /** Shows one changed booking in the open day. */
  change({ person }: BenchBooking, day: BenchDay) {
    // Only the column of the changed booking is received. It has to hold all bookings of that
    // person, since it takes the place of the stored column.
    flushSync(() =>
      receive({
        date: day.date,
        people: day.people.filter(({ id }) => id === person),
        bookings: day.bookings.filter((booking) => booking.person === person),
      }),
    );
  },
  next: (day: BenchDay) => flushSync(() => show(day)),
};

const writeLabel = (minutes: number) => `${Math.floor(minutes / 60)}:${two(minutes % 60)}`;
/**
 * A minute is 1.6 px high, and a box leaves 1 px free above and below: 870 to 900 gives a top of
 * 1393 px and a height of 46 px. dragByHand reads these numbers back, so both must change
 * together.
 */
const writePlace = ({ start, end }: BenchBooking) =>
  `top:${start * 1.6 + 1}px;height:${(end - start) * 1.6 - 2}px`;
const writeText = ({ start, end, title }: BenchBooking) =>
  `<b>${title}</b><br>Cut and finish<br><small>${writeLabel(start)} – ${writeLabel(end)}</small>`;
const writeBox = (booking: BenchBooking) =>
  `<a id="plain-${booking.id}" class="calendar-event ${eventColors(hueOf(booking), 'CONFIRMED')}" style="${writePlace(booking)}">${writeText(booking)}</a>`;

/** Dragging by hand: a copy goes from step to step with its time, and the box takes its place when it is dropped. */
function dragByHand(press: PointerEvent) {
  const view = press.currentTarget as HTMLElement;
  const box = (press.target as Element).closest<HTMLElement>('a');
  if (!box) return;
  const columns = [...view.querySelectorAll('.timeline-column')];
  // The way back from writePlace: a top of 1393 px is minute 870 again, and a height of 46 px is
  // 30 minutes.
  const first = { column: columns.indexOf(box.parentElement!), start: (parseFloat(box.style.top) - 1) / 1.6 };
  const length = Math.round((parseFloat(box.style.height) + 2) / 1.6);
  // The box itself stays where it is until the drop; only this copy moves.
  const copy = box.cloneNode(true) as HTMLElement;
  copy.style.cssText += 'z-index:1;will-change:translate;box-shadow:var(--elevation-elevated)';
  box.after(copy);
  // From here on the view gets the moves and the release even when the pointer leaves it.
  view.setPointerCapture(press.pointerId);
  let at = first;
  view.onpointermove = ({ clientX, clientY }) => {
    // Columns are 144 px wide, and what counts is how many of their borders the pointer has
    // crossed since the press. Downwards, 8 px are a step of five minutes, so 96 px are an hour.
    const column = first.column + Math.floor(clientX / 144) - Math.floor(press.clientX / 144);
    const start = Math.round(first.start) + Math.round((clientY - press.clientY) / 8) * 5;
    // Most of the work is saved here: nothing is written while the pointer stays within the same
    // step.
    if (column === at.column && start === at.start) return;
    at = { column, start };
    // The shift is counted from where the drag began, not from the last step, so no error adds up.
    copy.style.translate = `${(column - first.column) * 144}px ${(start - first.start) * 1.6}px`;
    copy.querySelector('small')!.textContent = `${writeLabel(start)} – ${writeLabel(start + length)}`;
  };
  view.onpointerup = () => {
    view.onpointermove = view.onpointerup = null;
    // The box takes over the place and the text of the copy, with the new time in it, before the
    // copy goes. Without a move, it keeps its old start and column.
    box.style.top = `${at.start * 1.6 + 1}px`;
    box.replaceChildren(...copy.childNodes);
    copy.remove();
    columns[at.column]!.append(box);
  };
}

/** The same boxes in the plainest way: one text for all of them, and one element changed by hand. */
const plain: typeof rig = {
  prepare() {},
  mount({ people, bookings }, element) {
    const boxes = Map.groupBy(bookings, ({ person }) => person);
    const columns = people.map(
      ({ id }) => `<div class="timeline-column">${(boxes.get(id) ?? []).map(writeBox).join('')}</div>`,
    );
    // A whole day of 1,440 minutes at 1.6 px each is 2304 px high.
    const look = `height:2304px;grid-template-columns:repeat(${people.length},144px)`;
    element.innerHTML = `<div class="timeline-view"><div class="timeline-days" style="${look}">${columns.join('')}</div></div>`;
    // The listener sits on the view that was just written, so it goes with it when the next day
    // replaces the content.
    (element.firstElementChild as HTMLElement).addEventListener('pointerdown', dragByHand);
  },
  // The element stays the same and gets a new place and text. The day is not needed here.
  change(booking) {
    const box = document.querySelector(`#plain-${booking.id}`)!;
    box.setAttribute('style', writePlace(booking));
    box.innerHTML = writeText(booking);
  },
  // Nothing is kept from the day before: all columns are written anew.
  next: (day) => plain.mount(day, document.querySelector<HTMLElement>('#calendar')!),
};

declare global {
  interface Window {
    rig: typeof rig;
    plain: typeof rig;
  }
}

calendarSettingsStore.setState({ timeZone: 'UTC', timeFormat: '24h', timeSlotMinutes: 15 });
followTimelines(hookStoreState);
// There is no server here, so a dropped booking simply stays where it was dropped.
registerCalendarDragEngine(createDragEngine(hookStoreState, async (drop) => placeDrop(drop, LOCATION)));
dragPermissionStore.setAllowDragAndDrop(true);
// The application has loaded fonts, formats and the address long before a day opens.
clockLabel(0);
currentHistory();
// Nobody waits for the font here; the bench waits until the fonts of the page are ready before it
// measures.
void document.fonts.load('13px "Inter Variable"');
// The bench reaches both forms by these names, once everything above has been set up.
Object.assign(window, { rig, plain });
