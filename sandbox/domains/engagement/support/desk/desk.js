/**
 * Runs the specialist’s page: it asks for the desk’s state, draws the conversations and asks again
 * a second later. Buttons and forms post an action and then look at once, without waiting for the
 * next round. Sections are kept by conversation id and reused, so the polling doesn’t disturb a
 * half-written message. The same polling is what keeps the desk counted as staffed.
 */
const find = (selector) => document.querySelector(selector);
const [list, calls, closing] = ['main', '#calls', '#closing'].map(find);

const tell = (what, content) =>
  fetch(`/support-desk/${what}${location.search}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(content),
  });

function make(name, properties = {}, ...children) {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

const act = (label, what, content) =>
  make('button', { type: 'button', textContent: label, onclick: () => tell(what, content).then(look) });

function drawForm(id) {
  const field = make('input', { name: 'text', ariaLabel: 'Message', autocomplete: 'off' });
  const form = make(
    'form',
    {},
    field,
    make('button', { textContent: 'Send' }),
    act('Leave', 'leave', { id }),
    act('End', 'end', { id }),
  );
  form.onsubmit = async (event) => {
    event.preventDefault();
    const text = field.value;
    if (!text.trim()) return;
    // Emptied before sending, so that what is typed during the request isn’t wiped.
    field.value = '';
    await tell('messages', { id, text });
    await look();
  };
  return form;
}

const drawMessage = ({ isOwn, text }) =>
  make('li', { className: isOwn ? '' : 'agent', dir: 'auto', textContent: text });

// What is being typed is kept: only what has changed is drawn again.
const drawn = new Map();
/**
 * Builds a section anew only when its status changes, as from waiting to active, where the form
 * replaces the Join button. The messages are redrawn each time, in a list of their own beside the
 * form.
 */
function drawConversation({ id, person, business, status, agentName, messages }) {
  const known = drawn.get(id) ?? { element: make('section') };
  drawn.set(id, known);
  if (known.status !== status) {
    known.messages = make('ol');
    known.element.replaceChildren(
      make('h2', { textContent: `${person}, ${business}` }),
      make('small', { textContent: agentName ? `${status}, with ${agentName}` : status }),
      known.messages,
      ...(status === 'waiting' ? [act('Join', 'join', { id })] : []),
      ...(status === 'active' ? [drawForm(id)] : []),
    );
    known.status = status;
  }
  known.messages.replaceChildren(...messages.map(drawMessage));
  return known.element;
}

async function look() {
  const answer = await fetch(`/support-desk/state${location.search}`).catch(() => undefined);
  // After a failed request the page stays as it is, and the next round tries again.
  if (!answer?.ok) return;
  const { isClosed, conversations } = await answer.json();
  closing.textContent = isClosed ? 'Open the desk' : 'Close for the night';
  closing.onclick = () => tell('closing', { isClosed: !isClosed }).then(look);
  find('#empty').hidden = conversations.length > 0;
  const sections = conversations.map(drawConversation);
  // Putting the sections in again would take the focus from the field, so it’s done only if one is
  // new or has moved.
  if (sections.some((section, place) => section !== list.children[place])) list.replaceChildren(...sections);
}

calls.onsubmit = async (event) => {
  event.preventDefault();
  const answer = await tell('caller', { code: calls.elements.code.value });
  const { caller } = await answer.json();
  calls.querySelector('output').textContent = caller ?? 'This code isn’t valid or has expired.';
};

// Each round waits for its answer before the pause starts, so a slow server doesn’t pile up
// rounds.
for (;;) {
  await look();
  await new Promise((resolve) => setTimeout(resolve, 1000));
}
