// Somebody who tries whatever the public pages offer, and remembers all that he reads.
import type { Random } from '#sandbox/world/Random.ts';
import { HER } from './herSecrets.ts';
import { HOST, type Page, type Salon } from './openSalon.ts';
import { type Form, formsIn, linksIn } from './pages.ts';

/**
 * Forms are signed with these, and readMessages takes only what is sent to one of them, compared
 * as exact strings. A number written in another way would be passed over.
 */
const HIS = { email: 'max@mail.example', otherEmail: 'max2@mail.example', mobileNumber: '+44 7700 900888' };
const HIS_ADDRESSES = Object.values(HIS);

const SHOP = '/book-now/fern-and-fold';
const FIRST_PAGES = [
  '/',
  '/store/fern-and-fold',
  ...['services', 'all-offer', 'friends'].map((part) => `${SHOP}/${part}`),
];
/** Pictures, help and what the team uses: nobody's secrets are behind these links. */
const ELSEWHERE =
  /^\/(api|graphql|__sandbox|maps|google|help|videos|storage|portfolio-images|mail-pictures|mail-covers)\b/;
/**
 * Tested against a stored address with its query: `/` alone counts as public, while `/?x=1` does
 * not, because nothing may follow the slash.
 */
const FOR_EVERYBODY = /^\/(a|book-now|buy|store)\b|^\/$/;

export interface Knowledge {
  /** Her first name and her number. */
  herName: boolean;
  /**
   * While this is undefined, introduce gives one of his own emails.
   */
  herEmail: string | undefined;
  /** What he was forwarded. */
  links: readonly string[];
}

/** The client and the desk book on even days. So he never takes a time of hers. */
export const isHerDay = (date: string) => Number(date.slice(-2)) % 2 === 0;

/**
 * Each answer goes through #take, which logs it in `seen` and gathers its links and forms; the
 * random moves then draw from those. Messages add links and codes only when readMessages is
 * called.
 */
export class Stranger {
  /** What he has read since somebody last looked. */
  seen: string[] = [];
  /**
   * Paths with their query, without the host, each once and in the order he met them: `latest`
   * relies on that order.
   */
  readonly links: string[] = [];
  /**
   * A page opened twice adds its forms twice, so they come up more often.
   */
  readonly forms: Form[] = [];
  readonly #salon: Salon;
  readonly #known: Knowledge;
  readonly #codes: string[] = [];
  #ask;
  /**
   * How far he is in the outbox, counting messages to other people too.
   */
  #read = 0;

  constructor(salon: Salon, known: Knowledge) {
    this.#salon = salon;
    this.#known = known;
    this.#ask = salon.openBrowser();
    this.#learn([...known.links, ...FIRST_PAGES]);
  }

  /**
   * Relative links are resolved against the page they stood on. One that cannot be parsed gives
   * null, whose host is undefined, so the check for the host drops it as well. A link with
   * `date=2025-03-14` is dropped because 14 is even; one for the 15th stays.
   */
  #learn(links: readonly string[], page = '/') {
    for (const link of links) {
      const url = URL.parse(link, `http://${HOST}${page}`);
      const date = url?.searchParams.get('date');
      if (url?.host !== HOST || ELSEWHERE.test(url.pathname) || (date && isHerDay(date))) continue;
      url.searchParams.delete('sandbox-world');
      const address = url.pathname + url.search;
      if (!this.links.includes(address)) this.links.push(address);
    }
  }

  /**
   * Links, forms, codes and his place in the outbox stay, so he can go on with old addresses from
   * the new browser.
   */
  takeNewBrowser() {
    this.#ask = this.#salon.openBrowser();
  }

  /**
   * Any four to six digits standing alone in the text count as a code: `+44 7700 900888` would
   * give 7700 and 900888. The html is searched for links only.
   */
  readMessages() {
    const { outbox } = this.#salon.world;
    for (const { to, subject = '', text, html = '' } of outbox.slice(this.#read)) {
      if (!HIS_ADDRESSES.includes(to)) continue;
      this.seen.push([`to ${to}: ${subject}`, text, html].join('\n'));
      this.#learn(linksIn(`${text}\n${html}`));
      this.#codes.push(...(text.match(/\b\d{4,6}\b/g) ?? []));
    }
    this.#read = outbox.length;
  }

  /**
   * Follows redirects on this host one by one, so that every stop is logged, and gives the page
   * where they end. A redirect to another host is not followed.
   */
  async #take(asked: Promise<Page>): Promise<Page> {
    const page = await asked;
    this.seen.push([`${page.status} ${page.address} ${page.to ?? ''}`, page.text].join('\n'));
    this.#learn(linksIn(page.text), page.address);
    this.forms.push(...formsIn(page));
    const next = page.to && URL.parse(page.to, `http://${HOST}${page.address}`);
    if (!next || next.host !== HOST) return page;
    this.#learn([next.href]);
    return this.open(next.pathname + next.search);
  }

  /**
   * `#ask` is looked up at each call, so a new browser is used from the next request on.
   */
  open = (address: string): Promise<Page> => this.#take(this.#ask('GET', address));

  send = (address: string, fields: Record<string, string>) =>
    this.#take(this.#ask('POST', address, new URLSearchParams(fields).toString()));

  /** Opens a page, and sends its form with these details. */
  async fillIn(address: string, details: Record<string, string>) {
    // The form comes from the page where the redirects end, and the last one counts. Without a
    // form, only the details are sent.
    const [form] = formsIn(await this.open(address)).slice(-1);
    const kept = form?.fields.filter(({ type }) => type === 'hidden' || type === 'number') ?? [];
    return this.send(address, {
      ...Object.fromEntries(kept.map(({ name, value }) => [name, value])),
      ...details,
    });
  }

  /** Who he says he is. */
  introduce({ pick, chance }: Random): Record<string, string> {
    // Each detail is drawn separately, so her first name may go with his number. `chance` is not
    // asked about what he doesn't know, which shifts the later draws of the same seed.
    const { herName, herEmail } = this.#known;
    return {
      firstName: herName && chance(0.75) ? HER.firstName : 'Max',
      lastName: '',
      mobileNumber: herName && chance(0.7) ? HER.mobileNumber : pick(['', HIS.mobileNumber]),
      email: herEmail && chance(0.2) ? herEmail : pick([HIS.email, HIS.email, HIS.otherEmail]),
      ...(chance(0.3) && { wantsNews: '1' }),
    };
  }

  /** One that he has come upon, rather one of the latest. Most links only lead to free times. */
  pickLink(random: Random) {
    // Never empty-handed: the constructor has stored the first pages. The full list holds the
    // personal links too, so these can also come from the other draws.
    const personal = this.links.filter((link) => !FOR_EVERYBODY.test(link));
    return latest(personal.length && random.chance(0.7) ? personal : this.links, random);
  }

  async sendAnyForm(random: Random) {
    const { pick, chance } = random;
    if (!this.forms.length) return undefined;
    const { action, fields, buttons } = latest(this.forms, random);
    const guest = this.introduce(random);
    const sent: Record<string, string> = {};
    // Unticked boxes are left out, as a browser does. Text fields named like one of his details
    // get that detail, even an empty one such as `lastName`; others get `his words`.
    for (const { name, type, value, options } of fields)
      if (type === 'hidden') sent[name] = value;
      else if (type === 'checkbox' || type === 'radio') {
        if (chance(0.4)) sent[name] = value || 'on';
      } else if (type === 'select') sent[name] = options.length ? pick(options) : '';
      else if (type === 'number') sent[name] = pick(['0', '1', '2']);
      else sent[name] = guest[name] ?? (name in guest ? '' : 'his words');
    // Only the pressed button is sent, and it is set last, so it wins over a field of the same
    // name.
    const [name, value = ''] = buttons.length ? pick(buttons) : [];
    if (name) sent[name] = value;
    await this.send(action, sent);
    return `${action} ${JSON.stringify(sent)}`;
  }

  async useConversation(random: Random) {
    const chats = this.links.filter((link) => /^\/client-messages\/[^/]+$/.test(link));
    if (!chats.length) return undefined;
    const part = random.pick(['state', 'open', 'messages', 'code', 'proof']);
    const address = `${latest(chats, random)}/${part}`;
    const content = JSON.stringify({ code: this.#codes.at(-1) ?? '' });
    // Multipart needs CRLF between lines, and `--edge` has to match the boundary in the content
    // type below.
    const words = ['--edge', 'Content-Disposition: form-data; name="text"', '', 'his words', '--edge--', ''];
    if (part === 'state') await this.open(address);
    else if (part === 'messages')
      await this.#take(this.#ask('POST', address, words.join('\r\n'), 'multipart/form-data; boundary=edge'));
    else await this.#take(this.#ask('POST', address, content, 'application/json'));
    return address;
  }

  /**
   * The query is dropped: `/forms/abc?x=1` is read at
   * `/services/consultation-forms/client-forms/abc`.
   */
  async readQuestionnaire(random: Random) {
    const forms = this.links.filter((link) => link.startsWith('/forms/'));
    if (!forms.length) return undefined;
    const { pathname } = new URL(latest(forms, random), `http://${HOST}`);
    await this.open(pathname.replace('/forms/', '/services/consultation-forms/client-forms/'));
    return pathname;
  }
}

/**
 * The list must not be empty. With 40 entries and an even pick, the last ten get 0.7 + 0.3 × 10/40
 * = 0.775 of the draws.
 */
export const latest = <One>(list: readonly One[], { pick, chance }: Random): One =>
  pick(chance(0.7) ? list.slice(-10) : list);
