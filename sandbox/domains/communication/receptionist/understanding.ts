// What a client's line is about, by its words alone. What isn't clearly one of these things is for the team.

/** With curly apostrophes, so that "can’t" has one spelling. */
const plain = (text: string) =>
  text
    .replace(/'/g, '’')
    .replace(/[👍👌]\p{Emoji_Modifier}?/gu, ' ok ')
    .trim();

const WANTS = {
  somebody: /\b((speak|talk) (to|with)|somebody|someone|human|real person|colleague|manager)\b/i,

  // These are for people, whatever else the line says.
  harm: /\b(burn(s|ing|t|ed)?|itch\w*|rash|allerg\w*|sting\w*|bleed\w*|blister\w*|swollen|swelling|hurts?|pain\w*|reaction|infect\w*)\b/i,
  tellLate:
    /\b(running|be|am|are|i’m|we’re|bit|little|minutes?|mins?|hour) late\b|\b(delayed|stuck in|on my way|almost there)\b/i,
  teamOnly:
    /\b(refund\w*|money back|charged|overcharged|deposits?|paid|invoices?|receipts?|complain\w*|complaint|(un|not )happy|disappoint\w*|terrible|awful|horrible|ruin\w*|wrong|mistake|uneven|patchy|fix(ed)?|redo|broken?|lost|left (my|an?)|forgot\w*|pregnan\w*|medic\w*|surgery|wheelchair|gift ?cards?|vouchers?|memberships?|subscriptions?|packages?|points|orders?|ordered|jobs?|hiring)\b/i,
  theRules: /\b(fees?|policy|notice|free of charge)\b/i,

  toStayAway:
    /\b(can’t|cannot|can not|won’t be able to|not able to|unable to) (make|come|attend|be there)\b|\bhave to miss\b/i,
  toCancel: /\bcancel\b/i,
  toMove:
    /\breschedul\w*|\b(move|change|switch|shift|postpone|bring forward|push back)\b.*\b(appointment|booking|visit|slot|time|day|date)\b|\b(another|different) (time|day|date)\b|\bcome (in )?(earlier|later)\b/i,
  somethingElse:
    /\b(add|instead of|(re-?)?book|both|all (of )?(my|our|the)|and my|as well|can my (?!appointment|booking|visit)\w+)\b|\btoo\W*$|\b(change|switch)\b.* (to|into|for) an? (?!(different|later|earlier|new|other)\b)/i,
  denied:
    /\b(do not|don’t|did not|didn’t|never|wasn’t|haven’t|no need to)\b.{0,20}\b(cancel|move|change|resched|book)/i,
  whetherChanged:
    /\b(did|have|has) (you|they|someone|somebody)( \w+)? (cancel|mov|chang|resched)\w*\b.*\b(my|our) (appointment|booking|visit)\b/i,
  theirVisit:
    /\bwhat (did i book|have i booked|am i (having|booked))\b|\b(when|what time|what day)\b.*\b(my (next )?(appointment|booking|visit)|am i (booked|coming|in|next)|do i (come|have))\b|\b(do i have an?|is my( next)?) (appointment|booking|visit)\b/i,
  /** It books one visit for one person at a time. */
  forSeveral:
    /\b(two|three|four|five|\d) (people|friends|of us)\b|\bmy \w+ and (i|me)\b|\b(i|me) and my\b|\b(we|us) (both|all)\b|\bcome together\b|\bfor (two|2)\b(?!\s*(pm|am|o’?clock))|\bevery (other|week|month|\w+day)\b|\bweekly\b/i,
  theUsual: /\b(usual|same (person|lady|girl|guy|man|woman|stylist|barber|as))\b/i,
  advice: /\b(do i (need|have to)|should i|shall i|must i)\b/i,
  aPrice: /\b(prices?|costs?|how much|how long|charge|do you (do|offer))\b/i,
  hours:
    /\b(are|do|does|is|when|until|till|how late|what time)\b.*\b(open|close[ds]?|closing)\b|\bopening (hours|times)\b/i,
  thePlace:
    /\bwhere (are you|is (the salon|it)|do i (go|come))\b|\b(your|the|salon’s|what’s the) address\b|\bdirections\b|\bfind you\b/i,
  toBook:
    /\b(book|(make|get|need|want|like|have|arrange) an? (new |another )?(appointment|booking|slot)|come in|fit me in|(free|available) (times?|slots?|on|at|today|tomorrow|this|next)|(times?|something|anything|you) (are |is )?(free|available)|(anything|something|space|availability) (on|at|today|tomorrow|this|next|for))\b/i,
  toGreet: /^\W*(hi|hey|hello|good (morning|afternoon|evening))( there)?\W*$/i,
  toThank:
    /^\W*(ok(ay)?|great|perfect|lovely|brilliant|cheers|thanks|thank you|see you)\b(?!.*\b(but|can|could|how|is|when|what|where)\b)[^?]{0,40}$/i,
};

export const wants = (text: string, name: keyof typeof WANTS) => WANTS[name].test(plain(text));

/** "I didn’t book that": what is said of a thing that isn't so would be taken for a wish. */
export const isNegated = (text: string) =>
  /\b(not|never|no longer|nobody|cannot|unable|\w+n’t)\b/i.test(plain(text));

/** Its sentences, and the questions that follow an “and”. */
export const partsOf = (text: string) =>
  text.split(
    /(?<=[.?!])\s+|,?\s+and (?=(?:do|does|did|is|are|can|could|will|would|what|where|when|how|which|who|may)\b)/i,
  );

export const isQuestion = (text: string) =>
  /\?\s*$|^\W*((hi|hello|hey)\W+)?(do|does|is|are|can|could|what|where|when|how|which|who|may|will|would|until)\b/i.test(
    plain(text),
  );

const GO_ON =
  '(please|thanks|thank you|do|do it|do that|go ahead|book it|cancel it|move it|that works|that’s fine)';
const says = (first: string) => new RegExp(`^\\W*(${first})(\\W+${GO_ON})*\\W*$`, 'i');
const YES = says(
  'yes|yeah|yep|yup|sure|ok|okay|please|go ahead|please do|do it|book it|cancel it|move it|correct|that’s right|perfect|that works|sounds good',
);
const NO = says('no|nope|no thanks|no thank you|don’t|leave it|better not|not now|keep it');

export const isYes = (text: string) => YES.test(plain(text));
export const isNo = (text: string) => NO.test(plain(text));

export const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];

/** Words that say nothing about what somebody wants done. */
const ORDINARY = new Set(
  [
    'hello there good morning afternoon evening please thanks thank sorry just also maybe possibly possible',
    'would could like love want need have make book booking appointment appointments slot slots time times space',
    'come coming free available availability chance wondering hoping looking anything something some when what which',
    'your with that this next today tomorrow week weekend soon soonest earliest after before around until lunchtime noon midday work works they them those these',
    'price prices list cost costs much long does take offer hair done salon visit another from about',
    WEEKDAYS.join(' '),
  ].flatMap((words) => words.split(' ')),
);

/** Whether the line has no word of which the assistant knows nothing. */
export const isAllKnown = (text: string, isKnown: (word: string) => boolean) =>
  wordsIn(text).every((word) => word.length < 4 || ORDINARY.has(word) || isKnown(word));

/** "Color" and "colour" are one word. */
export const wordsIn = (text: string) =>
  text
    .toLowerCase()
    .replaceAll('colour', 'color')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/** Whether these are the words before something that the client would like: "Hello, could I get a …". */
export const endsInWish = (before: string) =>
  /\b(like|love|want|need|get|have|book|fancy|do|for|chance of)(\s+(to|me|us|in|get|have|book|make|an?|the|my|your|another|some|quick|appointment|slot|for|come))*\W*$/i.test(
    plain(before),
  );

export const isOpening = (before: string) =>
  /^(\W|\b(and|hi|hello|hey|there|please|good|morning|afternoon|evening|an?|any)\b)*$/i.test(before);

const NAME = String.raw`(\p{Lu}[\p{L}’-]+(?: \p{Lu}[\p{L}’-]+)?)`;
const INTRODUCED = new RegExp(String.raw`\b(?:[Tt]his is|[Mm]y name is|[Mm]y name’s) ${NAME}`, 'u');
const SPEAKING = new RegExp(String.raw`(?:^|[,.!] )${NAME} (?:here|speaking)\b`, 'u');
const PERHAPS = new RegExp(String.raw`\b(?:[Ii]t’s|[Ii]'m|[Ii] am|[Ff]or|[Ff]or my \w+,?) ${NAME}`, 'u');
const RELATIVE =
  /\bfor my (son|daughter|child|kid|husband|wife|partner|mum|mom|mother|dad|father|sister|brother|friend|boyfriend|girlfriend|nephew|niece|grandson|granddaughter)(?: (\p{Lu}\p{L}+))?/u;

interface Named {
  name: string;
  /** "I’m Bob" is a name, "It’s Friday" isn't: such a word only counts if somebody is called that. */
  isCertain: boolean;
}

/** For whom a line is, if it says so. The name is empty for "my daughter". */
export function personIn(text: string): Named | undefined {
  const line = plain(text);
  const relative = RELATIVE.exec(line);
  if (relative) return { name: relative[2] ?? '', isCertain: true };
  const certain = (INTRODUCED.exec(line) ?? SPEAKING.exec(line))?.[1];
  if (certain) return { name: certain, isCertain: true };
  const name = PERHAPS.exec(line)?.[1];
  return name ? { name, isCertain: false } : undefined;
}
