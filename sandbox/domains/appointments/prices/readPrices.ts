// The prices in a preview or a save, checked against the person's rights and returned as a cart.
import type { SentPortion } from '#sandbox/engines/prices/amounts.ts';
import {
  cartOfAppointment,
  previewAppointment,
  type PlannedAppointment,
} from '#sandbox/engines/prices/appointmentCart.ts';
import type { DiscountChoice } from '#sandbox/engines/prices/discounts.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { omitKey } from '#src/core/values/records.ts';
import { choiceOfModifier, type SelectedModifier } from './priceModifiers.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** The choices for a line. A line that is already booked keeps its agreed price and discount if both are left out. */
export interface LineChoices {
  ref: string;
  manualPrice?: unknown;
  discounts?: DiscountChoice[] | null;
}

export interface SentLine extends LineChoices {
  catalogId: string;
  parentRef?: string | null;
  quantity?: number | null;
  bookingId?: string | null;
  packageItem?: { packageInstanceId: string; packageVersionId: string; packageItemId: string } | null;
  employeeId?: string | null;
  startInSeconds?: number | null;
}

export interface WholeChoices {
  /** If left out, the agreed discounts and rewards on the whole cart stay. */
  discount?: SentPortion | null;
  selectedPriceModifiers?: SelectedModifier[] | null;
  autoApplyPriceModifiers?: { type: DiscountType; itemRefs?: string[] | null }[] | null;
}

export interface PriceRequest extends WholeChoices {
  locationId: string;
  customerId?: string | null;
  date: string;
  items: SentLine[];
}

/**
 * Without a `ref` it applies to the whole cart. One that is only carried over from the stored order gives way to the
 * others.
 */
type Placed = DiscountChoice & { ref?: string; isCarriedOver?: boolean };

/** However they were picked, discounts are taken in this order. */
const ORDER: DiscountType[] = ['PAID_PLAN_INSTANCE', 'PACKAGE_BENEFIT', 'REWARD', 'PREDEFINED', 'MANUAL'];

function storedLineOf(
  line: SentLine,
  lines: readonly SentLine[],
  agreed: Cart | undefined,
): Item | undefined {
  const parent = lines.find(({ ref, parentRef }) => ref === line.parentRef && !parentRef);
  const service = parent && storedLineOf(parent, lines, agreed);
  return agreed?.items.find(
    (item) =>
      item.catalogId === line.catalogId &&
      (parent
        ? service && item.parent?.id === service.id
        : !item.parent && item.booked?.bookingId === line.bookingId),
  );
}

/** Also those that a visit may have again at its new time. */
const discountsOf = (item: Item | undefined) => [...(item?.missed ?? []), ...(item?.discounts ?? [])];

const isLeftOut = (
  stored: ReadonlyMap<string, Item | undefined>,
  { ref, manualPrice, discounts }: SentLine,
) => stored.get(ref) !== undefined && manualPrice === undefined && discounts === undefined;

function choicesOf(request: PriceRequest, stored: Map<string, Item | undefined>, agreed?: Cart): Placed[] {
  const { selectedPriceModifiers: selected, items, discount } = request;
  const again =
    (ref?: string) =>
    ({ id, type }: Discount): Placed => ({ id, type, ref, isCarriedOver: true });
  const isKept = ({ type }: Discount) =>
    agreed?.clientId === (request.customerId ?? null) || !(isPrepaidBenefit({ type }) || type === 'REWARD');
  const lines = selected ? items.filter((line) => isLeftOut(stored, line)) : items;
  const keepsWhole = !selected || (agreed && discount === undefined);
  return [
    ...(selected ?? [])
      .flatMap((one) => (one.itemRefs ?? [undefined]).map((ref) => ({ ...choiceOfModifier(one), ref })))
      .filter((one) => (one.ref ? !lines.some(({ ref }) => ref === one.ref) : !keepsWhole)),
    ...lines.flatMap(
      ({ ref, discounts }): Placed[] =>
        discounts?.map((choice) => ({ ...choice, ref })) ??
        discountsOf(stored.get(ref)).filter(isKept).map(again(ref)),
    ),
    ...(agreed && keepsWhole ? agreed.discounts.filter(isKept).map(again()) : []),
  ];
}

/**
 * The discounts on the whole, for those of their lines that are still there. What was taken off when the visit was paid
 * ahead belongs to its price.
 */
function discountsAgreed(
  { discount: sent, customerId }: PriceRequest,
  stored: Map<string, Item | undefined>,
  agreed?: Cart,
): Discount[] {
  const refs = new Map([...stored].map(([ref, item]) => [item?.id, ref]));
  const isSent = ({ valueType, value }: Discount) =>
    sent === undefined || (sent?.type === valueType && Number(sent.value) === Number(value));
  const isKept = (one: Discount) =>
    one.type === 'MANUAL'
      ? isSent(one)
      : one.type === 'PREDEFINED' && agreed?.clientId === (customerId ?? null);
  return (agreed?.discounts ?? [])
    .filter(isKept)
    .map((one) => (one.itemIds ? { ...one, itemIds: one.itemIds.flatMap((id) => refs.get(id) ?? []) } : one))
    .filter(({ itemIds }) => itemIds?.length !== 0);
}

/** The lines that share a discount are named anew in each preview. */
const termsOf = (discount: Discount) => omitKey(discount, 'itemIds');

/** Rights are asked for what really changes, not for what is merely sent again. */
function demandRights(visit: Visit, cart: Cart, stored: Map<string, Item | undefined>, agreed?: Cart) {
  const hasNew = (discounts: Discount[], earlier: Discount[] = []) =>
    discounts.some(
      (given) =>
        ['MANUAL', 'PREDEFINED'].includes(given.type) &&
        !earlier.some((other) => deepEqual(termsOf(other), termsOf(given))),
    );
  const isChanged = ({ id, discounts, manualPrice }: Item) =>
    hasNew(discounts, stored.get(id)?.discounts) || manualPrice !== (stored.get(id)?.manualPrice ?? null);
  if (hasNew(cart.discounts, agreed?.discounts) || cart.items.some(isChanged))
    visit.demand('CAN_DISCOUNT_APPOINTMENTS');
}

function plannerOf(
  request: PriceRequest,
  stored: Map<string, Item | undefined>,
  agreed?: Cart,
  appointmentId?: string,
) {
  const { locationId, items, selectedPriceModifiers, autoApplyPriceModifiers } = request;
  const clientId = request.customerId ?? null;
  const scope = autoApplyPriceModifiers?.find(({ type }) => type === 'PAID_PLAN_INSTANCE');
  // Where nobody has decided anything, what the client holds pays for it: also since the visit has moved into its time.
  const isOpen = (line: SentLine) =>
    selectedPriceModifiers && !isLeftOut(stored, line)
      ? Boolean(scope && (scope.itemRefs?.includes(line.ref) ?? true))
      : !line.discounts;
  const whole = discountsAgreed(request, stored, agreed);
  const isManual = ({ type }: Discount) => type === 'MANUAL';
  const discount = whole.some(isManual) ? undefined : request.discount;

  return (choices: readonly Placed[], date: string): PlannedAppointment => {
    const isFirst = date === request.date;
    const planned = (line: SentLine) => {
      const chosen = ORDER.flatMap((type) =>
        choices.filter((one) => one.ref === line.ref && one.type === type),
      );
      // The other visits of a series are covered for as long as it lasts.
      const own = isFirst ? chosen : chosen.filter((one) => !isPrepaidBenefit(one));
      return {
        ref: line.ref,
        stored: stored.get(line.ref),
        manualPrice: line.manualPrice === undefined ? stored.get(line.ref)?.manualPrice : line.manualPrice,
        discounts: !own.length && (chosen.length || isOpen(line)) ? null : own,
      };
    };
    const services = items
      .filter(({ parentRef }) => !parentRef)
      .map(({ packageItem: part, ...line }) => ({
        ...planned(line),
        pricingLevelId: line.catalogId,
        employeeId: line.employeeId ?? null,
        // Without a time, no peak price applies yet.
        startInSeconds: line.startInSeconds ?? -1,
        bundle: part && {
          key: part.packageInstanceId,
          bundleId: part.packageVersionId,
          itemId: part.packageItemId,
        },
        addOns: items
          .filter(({ parentRef }) => parentRef === line.ref)
          .map((addOn) => ({ ...planned(addOn), id: addOn.catalogId, quantity: addOn.quantity ?? 1 })),
      }));
    const rewards = choices.filter(({ ref, type }) => !ref && type === 'REWARD');
    return {
      locationId,
      clientId,
      appointmentId: isFirst ? appointmentId : undefined,
      date,
      services,
      discount,
      // The other visits of a series haven't been paid for.
      agreedDiscounts: isFirst ? whole : whole.filter(isManual),
      rewards,
    };
  };
}

/**
 * Returns the cart for a day. A discount that doesn't apply is refused by a save, and left out by a preview and for
 * the other visits of a series. Rights are only checked for the visit that is open.
 */
export function readPrices(
  visit: Visit,
  request: PriceRequest,
  appointment?: Appointment,
  { isPreview = false, isRepeat = false } = {},
) {
  const author = authorOf(visit);
  const agreed = appointment && cartOfAppointment(visit.tables, appointment);
  const stored = new Map(request.items.map((line) => [line.ref, storedLineOf(line, request.items, agreed)]));
  const plan = plannerOf(request, stored, agreed, appointment?.id);
  const holds = (choices: readonly Placed[], date: string) => {
    try {
      return Boolean(previewAppointment(author, plan(choices, date)));
    } catch (error) {
      if (error instanceof Refusal) return error.body?.code !== 'DISCOUNT_UNAVAILABLE';
      throw error;
    }
  };
  const fitting = (
    wanted: readonly Placed[],
    date: string,
    mayLeave: (one: Placed) => boolean | undefined,
  ): readonly Placed[] =>
    !wanted.length || holds(wanted, date)
      ? wanted
      : wanted.reduce<Placed[]>(
          (kept, one) => (mayLeave(one) && !holds([...kept, one], date) ? kept : [...kept, one]),
          [],
        );
  // A reward is good for one visit of a series.
  const sent = choicesOf(request, stored, agreed).filter(
    ({ type, isCarriedOver }) => !isRepeat || isCarriedOver || type !== 'REWARD',
  );
  const choices = fitting(sent, request.date, (one) => isPreview || isRepeat || one.isCarriedOver);

  const cart = previewAppointment(author, plan(choices, request.date));
  if (!isRepeat) demandRights(visit, cart, stored, agreed);
  const repeated = choices.filter(({ type }) => type !== 'REWARD');
  return (date: string) =>
    date === request.date
      ? cart
      : previewAppointment(
          author,
          plan(
            fitting(repeated, date, () => true),
            date,
          ),
        );
}
