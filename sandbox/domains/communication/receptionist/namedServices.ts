// The services that a client's line names.
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { distinct } from '#sandbox/world/distinct.ts';
import { wordsIn } from './understanding.ts';

const SMALL = new Set(['and', 'the', 'with', 'for', 'full', 'half', 'two']);
const wordsOfOffer = ({ name }: OnlineOffer) =>
  wordsIn(name).filter((word) => word.length > 2 && !SMALL.has(word));

const CHILD = /^(kids?|child|children|childrens|toddlers?|boys?|girls?|sons?|daughters?)$/;

/** "Haircut", "colored" and "blowdry" are meant for what is called "Cut", "Color" and "Blow-dry". */
const isFor = (said: string, word: string) => said.startsWith(word) || said.endsWith(word);

/** Whether this is a word for one of them. */
export const names = (offers: readonly OnlineOffer[], word: string) =>
  offers.some((offer) => wordsOfOffer(offer).some((one) => isFor(word, one)));

/** Those of which the words name most: “a haircut and beard” is “Cut and beard”. */
function namedByWords(offers: readonly OnlineOffer[], text: string) {
  const said = wordsIn(text).map((word) => (CHILD.test(word) ? 'kids' : word));
  const countIn = (offer: OnlineOffer) =>
    wordsOfOffer(offer).filter((word) => said.some((one) => isFor(one, word))).length;
  const most = Math.max(1, ...offers.map(countIn));
  return offers.filter((offer) => countIn(offer) === most);
}

/** What a line names if it is about several services: “a blow-dry and a manicure”. */
export function severalIn(offers: readonly OnlineOffer[], text: string): OnlineOffer[] {
  const wholes: OnlineOffer[] = [];
  let rest = text.toLowerCase();
  for (const offer of offers.toSorted((a, b) => b.name.length - a.name.length))
    if (rest.includes(offer.name.toLowerCase()))
      rest = rest.replaceAll(offer.name.toLowerCase(), `•${wholes.push(offer) - 1} `);
  const groups = rest
    .split(/[,&+?!]|\b(?:and|plus|then)\b/)
    .map((part) => {
      const [, whole] = /•(\d+)/.exec(part) ?? [];
      return whole ? [wholes[Number(whole)]!] : namedByWords(offers, part);
    })
    .filter((group) => group.length > 0);
  const isOne = groups.length < 2 || groups[0]!.some((one) => groups.every((group) => group.includes(one)));
  return isOne ? [] : distinct(groups.flat(), ({ level }) => level.id);
}

/** The services that a line names, whole or by one of their words, and what it says before. */
export function namedIn(offers: readonly OnlineOffer[], text: string) {
  const line = text.toLowerCase();
  const [whole] = offers
    .filter(({ name }) => line.includes(name.toLowerCase()))
    .toSorted((a, b) => b.name.length - a.name.length);
  if (whole) return { named: [whole], before: text.slice(0, line.indexOf(whole.name.toLowerCase())) };
  const named = namedByWords(offers, text);
  const first = wordsIn(text.replaceAll(/colour/gi, 'color')).find((one) =>
    named.some((offer) => wordsOfOffer(offer).some((word) => isFor(one, word))),
  );
  const at = first ? text.toLowerCase().replaceAll('colour', 'color').indexOf(first) : 0;
  return { named, before: text.replaceAll(/colour/gi, 'color').slice(0, at) };
}
