// What clients add to a service before they book it. The address keeps it: "12" has been asked about, "12-5-2" takes two
// of the add-on 5.
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { AddOn, AddOnGroup } from '#sandbox/model/catalog.ts';
import type { BookedAddOn } from '#sandbox/model/appointments.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ChosenOffer } from './menu.ts';
import { heading, line, rows, sitePage } from './sitePage.ts';

const MOST_OF_ONE = 5;

type Group = AddOnGroup & { addOns: AddOn[] };

/**
 * Keeps the order in which the service lists its groups. A group that clients can't book online,
 * or that has no add-ons, is left out, so no question is asked about it.
 */
const groupsOf = (tables: Tables, { service }: ChosenOffer) =>
  service.addOnGroupIds.flatMap((id): Group[] => {
    const group = tables.addOnGroups.get(id);
    if (!group?.onlineBookingEnabled || group.internalUseOnly || group.isDeleted) return [];
    const addOns = tables.addOnsOf(id).toSorted((a, b) => a.sortingId - b.sortingId);
    return addOns.length ? [{ ...group, addOns }] : [];
  });

/**
 * A minimum above the number of add-ons could not be met, so it is lowered: 3 required out of 2
 * gives 2. A maximum of 0 means no limit.
 */
const limitsOf = (group: Group) => ({
  least: Math.min(group.minimumRequiredSelections, group.addOns.length),
  most: group.maximumAllowedSelections || Infinity,
});

function describeLimits(group: Group, { say }: PageWords) {
  const { least, most } = limitsOf(group);
  // Equal limits come first, or one of exactly 2 would read as "2 to 2". No minimum and no maximum
  // give an empty text, since there is nothing to tell.
  if (least === most) return least === 1 ? say('Choose one') : say('Choose exactly $1', least);
  if (most === Infinity) return least ? say('Choose at least $1', least) : '';
  return least ? say('Choose $1 to $2', least, most) : say('Choose up to $1', most);
}

/** Nothing until the client has been asked, and has chosen as many as the salon wants. */
function readAddOns(tables: Tables, offer: ChosenOffer, asked: readonly string[][]) {
  const groups = groupsOf(tables, offer);
  const own = asked.filter(([levelId]) => levelId === offer.level.id);
  // undefined leaves the question open, while an empty list says that nothing is added. A service
  // without groups has no question and ends up with an empty list.
  if (groups.length && !own.length) return undefined;
  const chosen = groups.map((group) =>
    group.addOns.flatMap(({ id, name, price, durationInSeconds }): BookedAddOn[] => {
      // An entry holds the level, the add-on and the count. A level on its own matches no add-on,
      // and a count that is missing or unreadable becomes 0.
      const wanted = Math.trunc(Number(own.find((entry) => entry[1] === id)?.[2])) || 0;
      // An address asking for 9 gets 5 where the group allows several, and 1 elsewhere.
      const quantity = Math.min(wanted, group.allowsQuantityGreaterThanOne ? MOST_OF_ONE : 1);
      return quantity > 0 ? [{ id, name, price, durationInSeconds, quantity }] : [];
    }),
  );
  // The limits count different add-ons and not pieces, so three of one add-on are a single choice.
  // The chosen lists are in the order of the groups, which is why the index fits both.
  const isRight = groups.every((group, index) => {
    const { least, most } = limitsOf(group);
    return least <= chosen[index]!.length && chosen[index]!.length <= most;
  });
  return isRight ? chosen.flat() : undefined;
}

/**
 * "12-5-2,12-7-1" becomes the entries 12, 5, 2 and 12, 7, 1, all of them still text.
 */
const entriesIn = (text: string | null | undefined) =>
  (text ?? '').split(',').map((entry) => entry.split('-'));

/**
 * True once the client has answered, even if the choice breaks a group's limits; withAddOns leaves
 * addOns undefined in that case.
 */
export const hasAnswered = (text: string | null | undefined, { level }: ChosenOffer) =>
  entriesIn(text).some(([levelId]) => levelId === level.id);

/** The services with what was added to them. Those without `addOns` have a question open. */
export const withAddOns = (
  tables: Tables,
  chosen: readonly ChosenOffer[],
  text: string | null | undefined,
  { say }: PageWords,
): ChosenOffer[] =>
  chosen.map((offer) => {
    const addOns = readAddOns(tables, offer, entriesIn(text));
    // Two of one add-on and one of another read as "2 × Mask, Toner" after the service's name.
    // While the question is open, the name stays plain.
    const names = addOns?.map(({ name, quantity }) => (quantity > 1 ? `${quantity} × ${name}` : name));
    return {
      ...offer,
      addOns,
      name: names?.length ? say('$1 with $2', offer.name, names.join(', ')) : offer.name,
    };
  });

/** The address's text once the client has answered for this service. */
export function addAnswer(text: string | null | undefined, { level }: ChosenOffer, sent: object): string {
  // The earlier answer for this service is dropped as a whole, so a new one replaces it and
  // doesn't add to it. Other services keep theirs.
  const others = entriesIn(text).filter(([levelId]) => levelId && levelId !== level.id);
  const added = Object.entries(sent).flatMap(([name, count]) => {
    // Form fields with other names, such as addTo, are passed over, and so is a count of 0 from a
    // select.
    const id = /^add-(\d+)$/.exec(name)?.[1];
    return id && Number(count) > 0 ? [[level.id, id, String(Number(count))]] : [];
  });
  // The level goes in on its own first, which records the answer even when nothing was chosen. Two
  // of the add-on 5 for the level 12 give "12,12-5-2".
  return [...others, [level.id], ...added].map((entry) => entry.join('-')).join();
}

function draw({ allowsQuantityGreaterThanOne }: Group, addOn: AddOn, words: PageWords) {
  const { id, name, description, price, durationInSeconds } = addOn;
  // Runs from 0 to 5, so that an add-on can also be left out. A checkbox needs no 0, as a browser
  // sends nothing for one that isn't ticked.
  const counts = Array.from({ length: MOST_OF_ONE + 1 }, (_, count) => `<option>${count}</option>`);
  const input = allowsQuantityGreaterThanOne
    ? `<select name="add-${id}">${counts.join('')}</select>`
    : `<input type="checkbox" name="add-${id}" value="1">`;
  const facts = line(
    isPositive(price) && words.price(price),
    durationInSeconds > 0 && words.length(describeLength(durationInSeconds)),
    description,
  );
  return `<label class="choice"><span>${line(name)}${facts}</span>${input}</label>`;
}

export function chooseAddOns(
  tables: Tables,
  business: Business,
  offer: ChosenOffer,
  words: PageWords,
  isRefused: boolean,
) {
  const groups = groupsOf(tables, offer).map((group) => {
    // After a refusal the hint becomes an alert, in each group that has limits and not just in the
    // one that was answered wrongly.
    const hint = describeLimits(group, words);
    return (
      heading(group.promptToClient || group.name, 2) +
      (isRefused && hint ? `<p role="alert">${escapeHtml(hint)}</p>` : line(hint)) +
      rows(group.addOns.map((addOn) => draw(group, addOn, words)))
    );
  });
  // The hidden field sends the level's id along with the counts, to tell which service the answer
  // is for.
  return sitePage(
    words,
    business.name,
    heading(words.say('Would you like to add anything?')) +
      line(offer.name, business.name) +
      `<form method="post"><input type="hidden" name="addTo" value="${escapeHtml(offer.level.id)}"><div>${groups.join('')}</div><button class="main">${words.say('Continue')}</button></form>`,
  );
}
