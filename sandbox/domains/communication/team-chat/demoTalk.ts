// What the team of the main salon has said to each other. A channel begins with "#", its kind and its people; "*" is
// everybody. A line that begins with ">" answers in the thread of the one before. "[…]" is a file.
const text = `
# General | public, default | * | Things everyone should know
Priya: Good morning everyone. The new opening times are on the door from Monday
Tomasz: @Amara Osei and I checked the website too, it says the same
Amara: Thank you both!
Priya: Please read this before the weekend [Opening checklist.txt]
> Jun: The last point is about the alarm. Is the code still the same?
> Priya: It is. Ask me if you have forgotten it
> Jun: I haven’t 😇
Robin: Is there a team lunch on Thursday?
Tomasz: There is, at one. Leila’s choosing the place

# Wins | public, default | * | Small and large ones
Leila: A client came back after two years because she missed us
Sofia: 🎉
Mei: My first five star review!
Priya: Well deserved, Mei

# Rota and swaps | public | * | Who’s covering for whom
Callum: Can anyone take my Saturday morning? I’d take a Monday in return
> Jun: I can until noon
> Callum: You’re a lifesaver
Dayo: I’m off next Thursday, Tomasz knows
Tomasz: It’s on the calendar

# Supplies | public | Priya, Tomasz, Amara, Jun, Sofia, Robin | Before something runs out
Sofia: We’re down to the last bottle of acetone
Tomasz: Ordered, it’s coming on Wednesday
Amara: Could we try the other curl cream? Clients keep asking for it
> Tomasz: Six of them are on the way

# Colour talk | public | Priya, Tomasz | Formulas and corrections
Priya: For grey that won’t take: ten minutes longer, and no heat
Tomasz: Worked twice today

# Shoreditch | public | Priya, Wren, Søren, ياسمين | The other salon
Wren: The boiler man’s coming at nine
Søren: I’ll let him in
ياسمين: شكرًا لكما
Priya: Thank you. Tell me what it costs

# Training | public | Priya, Amara, Robin | Evenings and models
Amara: Tuesday’s all about braids. We need two models
Robin: My sister would love to

# Lost and found | public | Tomasz, Leila, Mei | What clients leave behind
Mei: One earring, gold, in room 1

# Management | private | Priya, Tomasz | Figures and plans
Tomasz: Last week was the best since spring
Priya: Let’s talk about a second chair in Shoreditch

# Leila’s birthday | private | Priya, Amara, Jun, Sofia | Psst
Sofia: Cake or flowers?
Jun: Both
Amara: I’ll bring the cake on Friday at six

# Christmas windows | public, archived | * | Done for this year
Sofia: Who has the ladder?
Callum: It’s behind the boiler

# Refit 2025 | private, archived | Priya, Tomasz | The new wash basins
Priya: The last invoice has been paid

# | dm | Priya, Amara
Amara: Could I leave at four on Friday?
Priya: Of course. Tomasz will take your last client
Amara: You’re the best

# | dm | Priya, Tomasz
Priya: Did the bank call back?
Tomasz: This afternoon, they said

# | dm | Amara, Jun
Jun: Coffee?
Amara: Always

# | dm | Priya, Rhys
Rhys: I’ve left my keys at the front desk
Priya: Thank you for everything, Rhys. Come by whenever you like
`;

/**
 * A reply doesn't say which line it answers. Only its place in the list tells, so the order must
 * be kept.
 */
export interface Line {
  author: string;
  text: string;
  file?: string;
  isReply: boolean;
}

/**
 * Each line must have an author, a colon and a space. Without them the pattern gives null, and
 * taking it apart throws as soon as the module is loaded.
 */
const readLine = (line: string): Line => {
  // The author ends at the first colon followed by a space, so "Priya: For grey that won’t take:
  // ten minutes longer" keeps its second colon in the text. The words also match as little as they
  // can, which leaves a bracket at the very end to the file: "the weekend [Opening checklist.txt]"
  // gives the text "the weekend" and the file "Opening checklist.txt".
  const [, reply, author = '', words = '', file] = /^(> )?(.+?): (.*?)(?: \[(.+)\])?$/.exec(line)!;
  // Without a file the key is missing altogether, not set to undefined.
  return { author, text: words, isReply: reply !== undefined, ...(file !== undefined && { file }) };
};

/**
 * Read once, when the module is loaded, in the order of the text. Conversations are separated by
 * one wholly empty line: an empty line inside a conversation would make its next line a heading.
 */
export const TALKS = text
  .trim()
  .split('\n\n')
  .map((block) => {
    const [head = '', ...lines] = block.split('\n');
    // "# | dm | Priya, Amara" gives an empty name, the kind "dm", two people and an empty
    // description. The name can't contain "|", which would push the other parts along.
    const [name = '', kinds = '', people = '', description = ''] = head
      .slice(1)
      .split('|')
      .map((part) => part.trim());
    // Kinds and people are split at a comma with a space, so "public, archived" becomes two kinds.
    // "*" stays as it is, as the only entry in people: whoever reads the talks has to turn it into
    // the whole team.
    return {
      name,
      kinds: kinds.split(', '),
      people: people.split(', '),
      description,
      lines: lines.map(readLine),
    };
  });
