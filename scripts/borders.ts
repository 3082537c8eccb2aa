import { readdirSync } from 'node:fs';
import { join } from 'node:path';

// Which folder may import from which: its own floor and the floors listed before it; areas see only each other's
// shared/ folder. paths.ts and wire.ts are open to every folder.
const AREAS = [
  'settings',
  'catalog',
  'clients',
  'payment-processing',
  'reports',
  'communication',
  'checkout',
  'appointments',
  'calendar',
  'team',
  'marketing',
  'engagement',
];

const FLOORS = [
  ['core', 'localisation'],
  ['design-system', 'design-icons'],
  ['shared-ui'],
  ['accounts'],
  ...AREAS.map((area) => [area]),
  ['shell'],
];

// The rooms of the sandbox's engines, from the ground up: reading lies below, doing above. sandbox/README.md says what
// each one is for.
export const ROOMS = [
  'messages',
  'access',
  'work',
  'menu',
  'calendar',
  'goods',
  'prices',
  'payments',
  'prepaid',
  'rewards',
  'wallets',
  'platform',
  'locations',
  'sales',
  'wages',
  'tips',
  'automatedMessages',
  'loyalty',
  'conversations',
  'orders',
  'protection',
  'forms',
  'waitlist',
  'visits',
  'refunds',
  'reminders',
  'team',
  'onWire',
  'calendarSync',
  'clientSegments',
  'clients',
];

interface Pattern {
  regex?: string;
  group?: string[];
  message: string;
}

/** Everything in a folder except its paths.ts and wire.ts, which import nothing but core and each other. */
const inside = (name: string) => [`\\#src/${name}/**`, `!\\#src/${name}/paths.ts`, `!\\#src/${name}/wire.ts`];

const fromTheRoot: Pattern = {
  regex: '(^|/)\\.\\./',
  message: 'Name the file from the root: #src/clients/shared/CustomerPicker.tsx. "./" is for the own folder.',
};

const everywhere: Pattern[] = [
  fromTheRoot,
  {
    regex: '^#sandbox/',
    message: 'The product never imports the sandbox. Shared vocabularies live in a wire.ts.',
  },
];

const namedDates: Pattern = {
  group: ['\\#src/localisation/dates/formatDateWithPattern.ts'],
  message:
    'Dates go by the language: formatDate and its kin, whose formats stand in localisation/dates/namedFormats.ts. ' +
    'One that has the same order in every language stands in fixedPatterns.ts beside it.',
};

function closedTo(folder: string): Pattern[] {
  const floor = FLOORS.findIndex((names) => names.includes(folder));
  const above = FLOORS.slice(floor + 1).flat();
  const areasBelow = FLOORS.slice(0, floor)
    .flat()
    .filter((name) => AREAS.includes(name));
  return [
    ...above.map((name) => ({
      group: inside(name),
      message:
        `${folder} lies below ${name}. Open its views by address (${name}/paths.ts), tell it of changes by an event, ` +
        `let it sign itself in (as in catalog/shared/formsBeforeVisits.ts), or move down what both need.`,
    })),
    ...areasBelow.map((name) =>
      folder === 'shell'
        ? {
            group: inside(name),
            message: `The shell imports no area: ${name} signs itself in by its module.ts.`,
          }
        : {
            group: [...inside(name), `!\\#src/${name}/shared/**`],
            message: `The inside of ${name} is closed: import from ${name}/shared/, or go by address or registry.`,
          },
    ),
  ];
}

const plainWords: Pattern = {
  group: ['./**', '\\#src/**', '!\\#src/core/**', '!./{paths,wire}.ts', '!\\#src/*/{paths,wire}.ts'],
  message: 'Every folder may import this file, the first page too: it takes only core, paths.ts and wire.ts.',
};

const override = (files: string, patterns: Pattern[]) => ({
  files: [files],
  rules: { 'no-restricted-imports': ['error', { patterns: [...everywhere, ...patterns] }] },
});

// In the sandbox, areas answer requests and know the rooms of engines/ and what lies below, never each other.
const closedDomains = (own?: string): Pattern[] => [
  {
    group: ['\\#sandbox/domains/**', ...(own ? [`!\\#sandbox/domains/${own}/**`] : [])],
    message:
      'Only an area itself imports from its folder in sandbox/domains/. Move what others need down into a room of ' +
      'sandbox/engines/, or let areas sign in with a file that is found by its name (as dependents.ts).',
  },
];
const sandboxOverride = (files: string, patterns: Pattern[]) => ({
  files: [files],
  rules: { 'no-restricted-imports': ['error', { patterns: [fromTheRoot, ...patterns] }] },
});

const upstairs = (room: string): Pattern[] =>
  ROOMS.slice(ROOMS.indexOf(room) + 1).map((above) => ({
    group: [`\\#sandbox/engines/${above}/**`],
    message:
      `${room} lies below ${above}. If this is about doing something, write it in ${above} or higher. If ${room} only has ` +
      `to read what ${above} knows, move that down. sandbox/README.md lists the rooms.`,
  }));
// The demo salons stand on the engines. Opening a location still furnishes it as they do.
const salons: Pattern = {
  group: ['\\#sandbox/salons/**', '!\\#sandbox/salons/{places,Site}.ts'],
  message: 'The engines lie below the demo salons: move down what both need.',
};
const domains = readdirSync(join(import.meta.dirname, '../sandbox/domains'));
const sandboxOverrides = [
  sandboxOverride('sandbox/**', closedDomains()),
  ...domains.map((area) => sandboxOverride(`sandbox/domains/${area}/**`, closedDomains(area))),
  ...ROOMS.map((room) =>
    sandboxOverride(`sandbox/engines/${room}/**`, [...closedDomains(), salons, ...upstairs(room)]),
  ),
  // Tests and the simulated salon look into everything.
  { files: ['sandbox/**/*.test.ts', 'sandbox/**/laws/**'], rules: { 'no-restricted-imports': 'off' } },
];

export const borderOverrides = [
  ...FLOORS.flat().map((folder) =>
    override(`src/${folder}/**`, [...closedTo(folder), ...(AREAS.includes(folder) ? [namedDates] : [])]),
  ),
  override('src/*/{paths,wire}.ts', [plainWords]),
  ...sandboxOverrides,
];
