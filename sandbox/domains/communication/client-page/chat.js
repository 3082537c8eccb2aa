/**
 * Runs the client's chat page in the browser. The loop at the end keeps asking the server for the
 * state and redraws the page whenever its version has changed; while the state is locked, it first
 * waits for the code form or opens the conversation as the first phone. The handlers for typing,
 * files, options and sending post to the server, and what they change there is drawn with a later
 * state.
 */
const { pathname, search } = location;
const find = (selector) => document.querySelector(selector);
const [list, form, picker, alertLine] = ['ol', 'main ~ form', '[type=file]', '[role=alert]'].map(find);
const { text } = form.elements;
const proof = find('#proof');

/**
 * The part goes between path and query: /client-messages/T?x=1 becomes
 * /client-messages/T/read?x=1.
 */
const ask = (what, init) => fetch(`${pathname}/${what}${search}`, init);
const tell = (what, content) =>
  ask(what, {
    method: 'POST',
    ...(content && { headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(content) }),
  });

function make(name, properties = {}, ...children) {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

function timeOf(moment) {
  const at = new Date(moment);
  const isToday = at.toDateString() === new Date().toDateString();
  return at.toLocaleString([], {
    hour: '2-digit',
    minute: '2-digit',
    ...(!isToday && { weekday: 'short', day: 'numeric', month: 'short' }),
  });
}

const drawFile = ({ type, url, name }) =>
  type.startsWith('image/')
    ? make('img', { src: url, alt: name })
    : make('a', { href: url, target: '_blank', rel: 'noreferrer', textContent: name });

function drawMessage(
  { id, isOwn, sender, sentAt, text: words, attachments, options = [], chosenOptionId },
  isRead,
  isClosed,
) {
  // One choice is final: as soon as an option is chosen, or the conversation is closed, its
  // buttons are disabled, and the chosen one stays marked as pressed.
  const choices = options.map(({ id: optionId, label, detail }) =>
    make('button', {
      textContent: [label, detail].filter(Boolean).join(' · '),
      disabled: Boolean(chosenOptionId) || isClosed,
      ariaPressed: String(optionId === chosenOptionId),
      onclick: () => tell('choice', { messageId: id, optionId }),
    }),
  );
  return make(
    'li',
    { className: isOwn ? 'own' : '' },
    ...attachments.map(drawFile),
    ...(words ? [make('div', { className: 'text', dir: 'auto', textContent: words })] : []),
    ...choices,
    make('small', { textContent: [sender, timeOf(sentAt), isRead && 'Read'].filter(Boolean).join(' · ') }),
  );
}

function draw({ messages, readAt, isTyping, closed }) {
  const lastOwn = messages.findLast(({ isOwn }) => isOwn);
  // Only the client's latest message can carry "Read". With readAt 10:05, a message of 10:03 has
  // it; writing another at 10:06 removes it until readAt moves on.
  const isRead = lastOwn && readAt && Date.parse(readAt) >= Date.parse(lastOwn.sentAt);
  const isClosed = Boolean(closed);
  list.replaceChildren(
    ...messages.map((message) => drawMessage(message, isRead && message === lastOwn, isClosed)),
  );
  find('#typing').hidden = !isTyping;
  find('#closed').hidden = !closed;
  find('#closed').textContent = closed ?? '';
  form.hidden = Boolean(closed);
  // The browser cuts this down to the furthest offset, so the newest message is in view.
  find('main').scrollTop = 1e9;
}

let isNewToClient = false;

/**
 * A message counts as read only while the page is visible. Both the state loop and a change of
 * visibility call this, and the flag is cleared first so that one arrival is reported once.
 */
function markRead() {
  if (!isNewToClient || document.hidden) return;
  isNewToClient = false;
  void tell('read');
}
addEventListener('visibilitychange', markRead);

/**
 * A file input takes only a FileList, which a DataTransfer can build. Setting it from a script
 * fires no change event, so picker.onchange can call this.
 */
function choose(files) {
  const chosen = new DataTransfer();
  for (const file of files) chosen.items.add(file);
  picker.files = chosen.files;
  find('#files').replaceChildren(...files.map(({ name }) => make('li', { textContent: name })));
}

const { largest, largestPicture } = picker.dataset;
const isTooLarge = ({ type, size }) => size > Number(type.startsWith('image/') ? largestPicture : largest);
const inMegabytes = (bytes) => `${Math.round(bytes / 2 ** 20)} MB`;

picker.onchange = () => {
  const files = [...picker.files];
  const tooLarge = files.filter(isTooLarge);
  const isTogether = !tooLarge.length && files.reduce((sum, { size }) => sum + size, 0) > Number(largest);
  alertLine.textContent = tooLarge.length
    ? `${tooLarge.map(({ name }) => name).join(', ')}: too large. Pictures can have up to ${inMegabytes(largestPicture)}, other files ${inMegabytes(largest)}.`
    : isTogether
      ? 'Together, these files are too large. Please send them one at a time.'
      : '';
  // If the files are too large only together, the first one stays; otherwise just the oversized
  // ones are dropped.
  choose(isTogether ? files.slice(0, 1) : files.filter((file) => !isTooLarge(file)));
};

let typedAt = 0;
text.oninput = () => {
  // Reports typing at most every two seconds, and not while the code form is open, as the server
  // refuses it from a browser that may not read yet.
  if (!proof.hidden || Date.now() - typedAt < 2000) return;
  typedAt = Date.now();
  void tell('typing');
};
text.onkeydown = (event) => {
  // Shift+Enter makes a new line, and an Enter during composition belongs to the input method.
  // requestSubmit runs onsubmit, which submit() would skip.
  if (event.key !== 'Enter' || event.shiftKey || event.isComposing) return;
  event.preventDefault();
  form.requestSubmit();
};

/** The last message, if it wasn't sent. Its key makes it count as the same one, should it have arrived after all. */
let unsent;

form.onsubmit = async (event) => {
  event.preventDefault();
  const words = text.value;
  const files = [...picker.files];
  if (!words.trim() && !files.length) return;
  // Sending the same words again after a failure reuses the key; changed words, or files without
  // words, get a new one.
  const key = words && unsent?.words === words ? unsent.key : crypto.randomUUID();
  const content = new FormData();
  content.set('key', key);
  content.set('text', words);
  for (const file of files) content.append('file', file);
  // What is typed from now on is the next message.
  text.value = '';
  typedAt = 0;
  choose([]);
  // The second try happens only if no answer came at all. An error status is an answer and isn't
  // retried.
  const send = () => ask('messages', { method: 'POST', body: content }).catch(() => undefined);
  const answer = (await send()) ?? (await send());
  alertLine.textContent = answer?.ok
    ? ''
    : ((await answer?.json())?.error ?? 'Your message wasn’t sent. Please try again.');
  unsent = answer?.ok ? undefined : { key, words };
  if (!unsent && !proof.hidden)
    find('#sent').textContent =
      `Your message has been sent. ${document.title} will answer by text message or email.`;
  if (!unsent) return;
  // The failed words return in front of what was typed meanwhile: "Hello" and "Bye" become two
  // lines. Files are joined in the same order.
  text.value = [words, text.value].filter(Boolean).join('\n');
  choose([...files, ...picker.files]);
};

/** Settles once this browser may read the conversation. */
const untilProven = () =>
  new Promise((resolve) => {
    const { ask: askForCode, code, open } = proof.elements;
    const outcome = find('#outcome');
    const attempt = async (what, content) => {
      outcome.textContent = '';
      const answer = await tell(what, content).catch(() => undefined);
      if (!answer?.ok)
        outcome.textContent = (await answer?.json())?.error ?? 'That didn’t work. Please try again.';
      return answer?.ok;
    };
    askForCode.onclick = async () => {
      if (!(await attempt('code'))) return;
      outcome.textContent = 'We’ve sent the code.';
      askForCode.textContent = 'Send a new code';
      code.value = '';
      code.parentElement.hidden = open.hidden = false;
      code.focus();
    };
    proof.onsubmit = async (event) => {
      event.preventDefault();
      // Only an accepted code settles the promise. After a wrong one the form stays, ready for
      // another try.
      if (await attempt('proof', { code: code.value.trim() })) resolve();
    };
    proof.hidden = false;
  });

const pause = () => new Promise((resolve) => setTimeout(resolve, 1000));

let newest;
for (let version = ''; ;) {
  // An empty version matches no state, so the first question is answered at once. Without a query
  // the address ends in "?&known=".
  const address = `${pathname}/state${search || '?'}&known=${version}`;
  const state = await fetch(address)
    .then((answer) => (answer.ok ? answer.json() : undefined))
    .catch(() => undefined);
  if (!state) await pause();
  // An unchanged version means that the server's wait ran out: ask again without redrawing. Only a
  // failure pauses first.
  if (!state || state.version === version) continue;
  version = state.version;
  draw(state);
  if (state.isLocked) {
    // A program that only looks at links, such as for a preview, doesn’t come this far.
    if (!state.isFirstPhone) await untilProven();
    else if (!(await tell('open').catch(() => undefined))?.ok) {
      // Forgetting the version makes the same locked state count as new, else the check above
      // would skip it and opening would not be tried again.
      version = '';
      await pause();
    }
    proof.hidden = true;
    find('#sent').textContent = '';
    continue;
  }
  const latest = state.messages.at(-1);
  // The flag stays set until markRead can report it, even if later states bring nothing new.
  isNewToClient ||= Boolean(latest) && latest.id !== newest && !latest.isOwn;
  newest = latest?.id;
  markRead();
}
