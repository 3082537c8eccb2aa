// Who may use whom. A folder may import from its own floor and the floors above it in this list;
// the areas see only each other's shared/ folder and wire.ts.
const AREAS = [
  'calendar',
  'clients',
  'catalog',
  'appointments',
  'checkout',
  'team',
  'payment-processing',
  'communication',
  'marketing',
  'reports',
  'settings',
  'engagement',
];

const FLOORS = [
  ['core', 'localisation'],
  ['design-system', 'design-icons'],
  ['shared-ui'],
  ['accounts'],
  AREAS,
  ['shell'],
];

interface Pattern {
  regex?: string;
  group?: string[];
  message: string;
}

const everywhere: Pattern[] = [
  {
    regex: '^\\.\\./',
    message:
      'Name the file from the root: #src/clients/shared/CustomerPicker.tsx. "./" is for the own folder.',
  },
  {
    regex: '^#sandbox/',
    message: 'The product never imports the sandbox. Shared vocabularies live in a wire.ts.',
  },
];

function closedTo(folder: string): Pattern[] {
  const floor = FLOORS.findIndex((names) => names.includes(folder));
  const above = FLOORS.slice(floor + 1).flat();
  const patterns = above.map((name) => ({
    regex: `^#src/${name}/`,
    message: `${folder} lies below ${name} and can't import from it: go by address, registry or event.`,
  }));
  const closedAreas =
    AREAS.includes(folder) || folder === 'shell' ? AREAS.filter((name) => name !== folder) : [];
  return [
    ...patterns,
    ...closedAreas.map((name) =>
      folder === 'shell'
        ? {
            regex: `^#src/${name}/`,
            message: `The shell imports no area: ${name} signs itself in by its module.ts.`,
          }
        : {
            group: [`\\#src/${name}/**`, `!\\#src/${name}/shared/**`, `!\\#src/${name}/wire.ts`],
            message: `The inside of ${name} is closed: import from ${name}/shared/, or go by address or registry.`,
          },
    ),
  ];
}

export const borderOverrides = FLOORS.flat().map((folder) => ({
  files: [`src/${folder}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [...everywhere, ...closedTo(folder)] }] },
}));
