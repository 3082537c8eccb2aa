/*
 * Defines the allergy words the forms and lists use, their labels and colours, and the conversion
 * to and from the server. Inside the app the words are lower-case keys of the label tables;
 * `allergyFromServer` and `allergyToServer` change the case at the border. The list helpers build
 * on that conversion, so an unknown word from the server is dealt with before any label or colour
 * is looked up.
 */
import { __ } from '#src/clients/texts.ts';

export const ALLERGY_TYPE = { DRUG: 'drug', NON_DRUG: 'non_drug', NO_ALLERGY: 'no_allergy' } as const;
export const ALLERGY_SEVERITY = {
  FATAL: 'fatal',
  MILD: 'mild',
  MODERATE: 'moderate',
  SEVERE: 'severe',
} as const;

/**
 * The labels are functions so that a text is looked up when it is shown, not when the module
 * loads.
 */
export const ALLERGY_TYPE_LABELS = {
  drug: () => __('Drug allergy'),
  non_drug: () => __('Non-drug allergy '),
  no_allergy: () => __('No known allergies'),
};

export const ALLERGY_SEVERITY_LABELS = {
  mild: () => __('Mild allergy'),
  moderate: () => __('Moderate allergy'),
  severe: () => __('Severe allergy'),
  fatal: () => __('Fatal allergy'),
};

const SEVERITY_COLORS = {
  mild: 'positive',
  moderate: 'warning',
  severe: 'danger',
  fatal: 'neutral',
} as const;

/**
 * The keys are also the list of accepted reactions: `keyIn` searches them and the `reaction` type
 * is derived from them, so a reaction without an entry here is read as null.
 */
export const ALLERGY_REACTIONS = {
  acute_kidney_failure: () => __('Acute kidney failure'),
  altered_mental_state: () => __('Altered mental state'),
  anaphylaxis: () => __('Anaphylaxis'),
  angioedema: () => __('Angioedema'),
  arthralgia: () => __('Arthralgia'),
  chills: () => __('Chills'),
  cough: () => __('Cough'),
  diarrhea: () => __('Diarrhea'),
  dizziness: () => __('Dizziness'),
  fever: () => __('Fever'),
  gastrointestinal_irritation: () => __('Gastrointestinal irritation'),
  headache: () => __('Headache'),
  hives: () => __('Hives'),
  itching: () => __('Itching'),
  myalgia: () => __('Myalgia'),
  nasal_congestion: () => __('Nasal congestion'),
  nausea: () => __('Nausea'),
  pain_in_injection_site: () => __('Pain in injection site'),
  palpitations: () => __('Palpitations'),
  rash: () => __('Rash'),
  respiratory_distress: () => __('Respiratory distress'),
  rhinorrhea: () => __('Rhinorrhea'),
  shortness_of_breath: () => __('Shortness of breath'),
  sneezing: () => __('Sneezing'),
  sore_throat: () => __('Sore throat'),
  swelling: () => __('Swelling'),
  vomiting: () => __('Vomiting'),
  wheezing: () => __('Wheezing'),
};

type Severity = keyof typeof ALLERGY_SEVERITY_LABELS;

/**
 * `id` is absent for an allergy that hasn't been saved. A null severity or reaction means that
 * none was given.
 */
export interface AllergyValues {
  id?: string;
  name: string;
  type: keyof typeof ALLERGY_TYPE_LABELS;
  severity: Severity | null;
  reaction: keyof typeof ALLERGY_REACTIONS | null;
  description: string | null;
}

export const NEW_ALLERGY_VALUES: AllergyValues = {
  type: 'non_drug',
  reaction: null,
  severity: null,
  name: '',
  description: '',
};

/** The server's words are the same in upper case. */
type ServerAllergy = { id: string } & Partial<Record<Exclude<keyof AllergyValues, 'id'>, string | null>>;

/**
 * Compares the upper-case key with the server's word, so "NON_DRUG" gives `non_drug`. A missing or
 * unknown word, or one in lower case, gives null.
 */
const keyIn = <Table extends object>(table: Table, name: string | null | undefined) =>
  (Object.keys(table) as (keyof Table & string)[]).find((key) => key.toUpperCase() === name) ?? null;

/**
 * An unknown type becomes `non_drug`, so the entry still has a label and counts as an allergy.
 * Unknown severities and reactions become null, as if none was given.
 */
export const allergyFromServer = (node: ServerAllergy): AllergyValues => ({
  id: node.id,
  name: node.name ?? '',
  type: keyIn(ALLERGY_TYPE_LABELS, node.type) ?? ALLERGY_TYPE.NON_DRUG,
  severity: keyIn(ALLERGY_SEVERITY_LABELS, node.severity),
  reaction: keyIn(ALLERGY_REACTIONS, node.reaction),
  description: node.description ?? null,
});

/** "No known allergies" drops everything that was typed for another type. */
export function allergyToServer({ id, type, name, severity, reaction, description }: AllergyValues) {
  // For "no allergy" this is `false`, and spreading `false` adds nothing: a typed name "Latex" is
  // then absent from the result, not sent as null. For the other types, an unset severity or
  // reaction is sent as null.
  const details = type !== ALLERGY_TYPE.NO_ALLERGY && {
    name: name.trim(),
    severity: severity?.toUpperCase() || null,
    reaction: reaction?.toUpperCase() || null,
  };
  return { id, type: type.toUpperCase(), description: description || null, ...details };
}

/**
 * Differs from `allergyListColor` only when there is no severity: `disabled` here, `neutralFaded`
 * in lists.
 */
export const allergySeverityColor = (severity?: Severity | null) =>
  severity ? SEVERITY_COLORS[severity] : ('disabled' as const);
export const allergyListColor = (severity?: Severity | null) =>
  severity ? SEVERITY_COLORS[severity] : ('neutralFaded' as const);

/**
 * Severe with anaphylaxis gives "Severe allergy  •  Anaphylaxis", and a single part stands without
 * the bullet. With neither, the result is undefined, so a row shows no second line.
 */
export function allergyHelperText({ severity, reaction }: Pick<AllergyValues, 'severity' | 'reaction'>) {
  const parts = [severity && ALLERGY_SEVERITY_LABELS[severity](), reaction && ALLERGY_REACTIONS[reaction]()];
  return parts.filter(Boolean).join('  •  ') || undefined;
}

/** Once a client has an allergy, an earlier "No known allergies" is wrong, and isn't shown beside it. */
export function withoutDenials<Item extends Pick<AllergyValues, 'type'>>(items: readonly Item[]) {
  // When there are only denials, they are all returned, so "No known allergies" still shows.
  const allergies = items.filter(({ type }) => type !== ALLERGY_TYPE.NO_ALLERGY);
  return allergies.length ? allergies : items;
}

/** Includes allergies of a type that this version doesn't know: a hidden allergy would look as if there were none. */
export const allergyListItems = (edges: readonly { node: ServerAllergy }[]) =>
  edges
    .filter(({ node }) => node.name || node.type)
    .map(({ node }) => {
      // The filter before this must test the raw node: after conversion the type is always set,
      // and an entry with neither name nor type would pass.
      const { name, type, severity } = allergyFromServer(node);
      // A nameless entry takes its type's label as title. The reaction is deliberately passed as
      // null, so `helperText` holds only the severity.
      return {
        id: node.id,
        name,
        title: name || ALLERGY_TYPE_LABELS[type](),
        color: allergyListColor(severity),
        helperText: allergyHelperText({ severity, reaction: null }),
        type,
      };
    });
