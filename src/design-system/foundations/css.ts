/*
 * Turns style objects into CSS text and class names while the program runs. Looks are merged if
 * there are several, written out by rulesOf, hashed into a name by classFor and inserted once into
 * a cascade layer: `css` uses the layer "css", `recipe` the layer "recipes". The caches live as
 * long as the module, so equal looks share a class across components. Without a document that
 * supports adopted style sheets, names are still computed but no rule is inserted.
 */
import type { CSSProperties } from 'react';
import type {
  AspectRatioToken,
  BorderWidthToken,
  ColorToken,
  DurationToken,
  EasingToken,
  ElevationToken,
  FontToken,
  OpacityToken,
  RadiusToken,
  SpacingToken,
} from './tokenNames.ts';
import { fontVariable, tokenValue } from './tokenValues.ts';

/**
 * The brackets mark a value that is not a token: "[100dvh]" is written as 100dvh, and references
 * in braces inside it are still resolved.
 */
type Raw = `[${string}]`;
type Keyword = 'inherit' | 'initial' | 'unset' | 'auto' | 'none';
type SizeKeyword = Keyword | 'fullWidth' | 'fullHeight' | 'min-content' | 'max-content' | 'fit-content';

/**
 * The templates expand to names such as paddingTop and marginInlineStart. The entries ending in
 * Var, here and below, are not CSS properties: they set a custom property from a token, so
 * spacingVar: '100' becomes --spacing-var:8px.
 */
type SpacingProperty =
  | `padding${'' | 'Top' | 'Right' | 'Bottom' | 'Left' | `${'Inline' | 'Block'}${'' | 'Start' | 'End'}`}`
  | `margin${'' | 'Top' | 'Right' | 'Bottom' | 'Left' | `${'Inline' | 'Block'}${'' | 'Start' | 'End'}`}`
  | `inset${'' | `${'Inline' | 'Block'}${'' | 'Start' | 'End'}`}`
  | 'top'
  | 'right'
  | 'bottom'
  | 'left'
  | 'gap'
  | 'rowGap'
  | 'columnGap'
  | 'spacingVar';
type SizeProperty =
  | `${'' | 'min' | 'max'}${'Width' | 'Height' | 'InlineSize' | 'BlockSize'}`
  | 'width'
  | 'height'
  | 'inlineSize'
  | 'blockSize'
  | 'flexBasis'
  | 'sizingVar';
type ColorProperty =
  | 'color'
  | 'background'
  | 'backgroundColor'
  | 'outlineColor'
  | 'caretColor'
  | 'accentColor'
  | 'fill'
  | 'stroke'
  | 'textDecorationColor'
  | `border${'' | 'Top' | 'Right' | 'Bottom' | 'Left' | `${'Inline' | 'Block'}${'' | 'Start' | 'End'}`}Color`
  | 'colorVar'
  | 'colorVar1';
type RadiusProperty =
  `border${'' | `${'Start' | 'End'}${'Start' | 'End'}` | `${'Top' | 'Bottom'}${'Left' | 'Right'}`}Radius`;
type BorderWidthProperty =
  | `border${'' | 'Top' | 'Right' | 'Bottom' | 'Left' | `${'Inline' | 'Block'}${'' | 'Start' | 'End'}`}Width`
  | 'outlineWidth'
  | 'borderWidthVar';

type TokenProperties = {
  [P in SpacingProperty]?: SpacingToken | Keyword | Raw;
} & { [P in SizeProperty]?: SpacingToken | SizeKeyword | Raw } & {
  [P in ColorProperty]?: ColorToken | 'transparent' | 'currentColor' | Keyword | Raw;
} & { [P in RadiusProperty]?: RadiusToken | Keyword | Raw } & {
  [P in BorderWidthProperty]?: BorderWidthToken | Keyword | Raw;
} & {
  textStyle?: FontToken;
  boxShadow?: ElevationToken | Keyword | Raw;
  transitionDuration?: DurationToken | Raw;
  animationDuration?: DurationToken | Raw;
  transitionTimingFunction?: EasingToken | Raw;
  animationTimingFunction?: EasingToken | Raw;
  opacity?: OpacityToken | Raw;
  aspectRatio?: AspectRatioToken | 'auto' | Raw;
};

/**
 * Leaves out the properties above, so that TokenProperties alone decides which values they accept.
 */
type PlainProperties = Omit<CSSProperties, keyof TokenProperties>;

/**
 * The first condition ends just below 32rem, so that it does not overlap with smalltablet. The
 * others must stay sorted from narrow to wide, because rulesOf writes them in this order and the
 * last match wins.
 */
const BREAKPOINT_CONDITIONS = {
  smalltabletDown: '@media screen and (max-width: 31.9975rem)',
  smalltablet: '@media screen and (min-width: 32rem)',
  tablet: '@media screen and (min-width: 48rem)',
  laptop: '@media screen and (min-width: 64rem)',
  desktop: '@media screen and (min-width: 90rem)',
};

const BREAKPOINTS = Object.keys(BREAKPOINT_CONDITIONS) as (keyof typeof BREAKPOINT_CONDITIONS)[];

/**
 * Touch screens may keep an element hovered after a tap, so hover looks apply only with a precise
 * pointer.
 */
const CAN_HOVER = '@media (hover: hover) and (pointer: fine)';

const CONDITIONS = {
  _before: '&::before',
  _after: '&::after',
  _placeholder: '&::placeholder',
  _first: '&:first-child',
  _last: '&:last-child',
  _active: '&:is(:active, [data-active])',
  _hoverActive: '&:is(:hover:active, [data-active])',
  _focus: '&:focus',
  _focusVisible: '&:focus-visible',
  _focusWithin: '&:focus-within',
  _disabled: '&:is(:disabled, [aria-disabled=true])',
  _checked: '&:checked',
  _rtl: '&:dir(rtl)',
  _ltr: '&:dir(ltr)',
  _reducedMotion: '@media (prefers-reduced-motion: reduce)',
  _print: '@media print',
  _groupActive: '.group:active &',
};

type Condition =
  | keyof typeof CONDITIONS
  | keyof typeof BREAKPOINT_CONDITIONS
  | '_hover'
  | '_supportHover'
  | '_groupHover'
  | `&${string}`
  | `${string} &`
  | `@${string}`;

/** A look: CSS by property, with token names as values, raw CSS in square brackets and conditions as nested looks. */
export type StyleObject = TokenProperties &
  PlainProperties & { [variable: `--${string}`]: string | number | undefined } & {
    [condition in Condition]?: StyleObject;
  };

type MaybeStyle = StyleObject | false | null | undefined;

/**
 * The first match wins. The name decides which token group a string belongs to; a property without
 * a match gets its value as written, unless it is in brackets.
 */
const GROUP_BY_SUFFIX: [RegExp, string][] = [
  [/^(padding|margin|inset)|^(top|right|bottom|left|gap|rowGap|columnGap|spacingVar)$/, 'spacing'],
  [/(width|height|inlineSize|blockSize)$/i, 'sizes'],
  [/^(flexBasis|sizingVar)$/, 'sizes'],
  [/color$|^(background|fill|stroke|colorVar1?)$/i, 'colors'],
  [/radius$/i, 'radii'],
  [/^boxShadow$/, 'shadows'],
  [/duration$/i, 'durations'],
  [/timingFunction$/i, 'easings'],
  [/^opacity$/, 'opacity'],
  [/^aspectRatio$/, 'aspectRatios'],
];

const PLAIN_WORD = /^(inherit|initial|unset|auto|none|normal)$/;
// CSS has no radius called "none", but our tokens do.
const isPlainWord = (group: string | undefined, value: string) =>
  PLAIN_WORD.test(value) && !(value === 'none' && group === 'radii');
const SHORTHAND_VARIABLES: Record<string, string> = {
  spacingVar: '--spacing-var',
  sizingVar: '--sizing-var',
  colorVar: '--color-var',
  colorVar1: '--color-var-1',
  borderWidthVar: '--border-width-var',
};

/**
 * Holds CSS names with hyphens, since declaration looks them up after the conversion.
 */
const PREFIXED_IN_SAFARI = new Set(['user-select', 'backdrop-filter']);

const kebab = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** The CSS name of each property, and the tokens that it accepts. */
interface Property {
  name: string;
  group: string | undefined;
}
const properties = new Map<string, Property>();
/**
 * Remembers the result for each property, so that the patterns run only once per name.
 */
function describe(property: string): Property {
  let known = properties.get(property);
  if (!known) {
    // Has to be checked before the list: borderTopWidth also ends in "width" and would otherwise
    // be resolved as a size.
    const isBorderWidth = /^(border|outline).*width(Var)?$/i.test(property);
    // The vendor prefix gets its leading dash here: webkitLineClamp becomes webkit-line-clamp,
    // then -webkit-line-clamp.
    known = {
      name: SHORTHAND_VARIABLES[property] ?? kebab(property).replace(/^(webkit|moz)-/, '-$1-'),
      group: isBorderWidth
        ? 'borderWidths'
        : GROUP_BY_SUFFIX.find(([pattern]) => pattern.test(property))?.[1],
    };
    properties.set(property, known);
  }
  return known;
}

// Large type has tighter letter spacing. Body type has to reset it, or it would inherit it from a surrounding heading.
const typeStyle = (name: string) =>
  `font:${fontVariable(name)};letter-spacing:${/^(header|display)/.test(name) ? '-0.02em' : 'normal'};`;

function declaration(property: string, value: string | number): string {
  // The font shorthand also resets size, weight and line height, so a fontWeight must come after
  // textStyle to have an effect.
  if (property === 'textStyle') return typeStyle(String(value));
  // Custom properties have no token group: only a value in brackets is converted, any other is
  // written as it stands.
  if (property.startsWith('--')) return `${property}:${tokenValue(undefined, String(value))};`;
  const { name, group } = describe(property);
  // Numbers are written without a unit and never looked up as tokens: padding: '100' gives 8px,
  // while zIndex: 1 stays 1.
  const text = typeof value === 'number' || isPlainWord(group, value) ? value : tokenValue(group, value);
  return PREFIXED_IN_SAFARI.has(name) ? `-webkit-${name}:${text};${name}:${text};` : `${name}:${text};`;
}

/**
 * Uses CSS nesting, so "&" stands for the class that classFor puts around the text. A condition
 * that is not in the table serves as its own selector or at-rule.
 */
function nested(condition: string, style: StyleObject): string {
  const body = rulesOf(style);
  switch (condition) {
    case '_hover':
      // The body is written twice, so that the attribute data-hover shows the hover look even on a
      // device that cannot hover.
      return `${CAN_HOVER}{&:hover{${body}}}&[data-hover]{${body}}`;
    case '_supportHover':
      return `${CAN_HOVER}{${body}}`;
    case '_groupHover':
      return `${CAN_HOVER}{.group:hover &{${body}}}`;
    default:
      return `${CONDITIONS[condition as keyof typeof CONDITIONS] ?? condition}{${body}}`;
  }
}

/**
 * Plain declarations come before conditions, whatever the order in the object. A media query adds
 * no specificity, so it can override a plain value only by coming later.
 */
function rulesOf(style: StyleObject): string {
  let declarations = '';
  let conditions = '';
  for (const [key, value] of Object.entries(style)) {
    // Breakpoints are left for the loop below. A null writes nothing, which lets a later look
    // remove an earlier value through mergeStyles.
    if (value === undefined || value === null || key in BREAKPOINT_CONDITIONS) continue;
    if (typeof value === 'object') conditions += nested(key, value as StyleObject);
    else declarations += declaration(key, value as string | number);
  }
  // Wider screens come last, regardless of the order in which they were written.
  for (const name of BREAKPOINTS) {
    const inner = style[name];
    if (inner) conditions += `${BREAKPOINT_CONDITIONS[name]}{${rulesOf(inner)}}`;
  }
  return declarations + conditions;
}

/** Merges looks from left to right. Later ones override completely: a later "padding" beats an earlier "paddingTop". */
export function mergeStyles(...styles: MaybeStyle[]): StyleObject {
  const result: Record<string, unknown> = {};
  for (const style of styles) {
    if (!style) continue;
    for (const [key, value] of Object.entries(style)) {
      if (value === undefined) continue;
      const earlier = result[key];
      // Assigning to an existing key would keep its old place. Merging { padding: '100',
      // paddingTop: '200' } with { padding: '300' } has to move padding behind paddingTop, or the
      // 200 would still win at the top.
      delete result[key];
      const isNested =
        typeof value === 'object' && value !== null && typeof earlier === 'object' && earlier !== null;
      // Two looks under the same condition are merged key by key, so a later _hover with a colour
      // keeps the earlier _hover's shadow.
      result[key] = isNested ? mergeStyles(earlier as StyleObject, value as StyleObject) : value;
    }
  }
  return result as StyleObject;
}

type Layer = 'recipes' | 'css';

/**
 * Joins two 32-bit hashes, as one alone would make collisions likelier. The unsigned shift keeps
 * minus signs out of the name. The same text gives the same name on server and client.
 */
function hash(text: string): string {
  let a = 0xdeadbeef;
  let b = 0x41c6ce57;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    a = Math.imul(a ^ code, 2654435761);
    b = Math.imul(b ^ code, 1597334677);
  }
  return (a >>> 0).toString(36) + (b >>> 0).toString(36);
}

const CAN_STYLE = typeof document !== 'undefined' && 'adoptedStyleSheets' in document;

const layers = new Map<Layer, CSSGroupingRule>();
/**
 * Creates one sheet per layer on first use and returns the layer's rule, into which classFor
 * inserts its classes. Returns undefined where styles cannot be adopted.
 */
function layerRule(layer: Layer): CSSGroupingRule | undefined {
  if (CAN_STYLE && !layers.has(layer)) {
    const sheet = new CSSStyleSheet();
    sheet.insertRule(`@layer ${layer}{}`);
    document.adoptedStyleSheets.push(sheet);
    layers.set(layer, sheet.cssRules[0] as CSSGroupingRule);
  }
  return layers.get(layer);
}

const classNames = new Map<string, string>();
/**
 * An empty look gives an empty string and no rule. The layer is part of the key, because the same
 * text used in both layers needs a rule in each.
 */
function classFor(style: StyleObject, layer: Layer): string {
  const body = rulesOf(style);
  if (!body) return '';
  const key = layer + body;
  let className = classNames.get(key);
  if (className === undefined) {
    // The leading letter keeps the name from starting with a digit, which a CSS class selector
    // does not allow.
    className = `${layer === 'css' ? 'q' : 'r'}${hash(body)}`;
    classNames.set(key, className);
    const rule = layerRule(layer);
    // Appends the rule, so among classes of one layer the one registered later wins, not the one
    // named last in the class attribute. To let one look override another, pass both to a single
    // `css` call.
    rule?.insertRule(`.${className}{${body}}`, rule.cssRules.length);
  }
  return className;
}

/**
 * Keyed by the object itself, so a look must not be changed after its first use: it would keep its
 * old class. Inline looks can still be garbage collected.
 */
const known = new WeakMap<StyleObject, string>();

/** Returns one class name for any number of looks, whether inline, imported or computed. */
export function css(...styles: MaybeStyle[]): string {
  // Several looks are merged into a new object on each call, so they cannot be found by identity;
  // classFor finds them by their text instead.
  const only = styles.length === 1 ? styles[0] : undefined;
  const ready = only && known.get(only);
  if (ready !== undefined) return ready as string;
  const className = classFor(only || mergeStyles(...styles), 'css');
  if (only) known.set(only, className);
  return className;
}

type ClassValue = string | false | null | undefined | 0;

/** Joins class names; empty ones drop out. */
export const cx = (...names: ClassValue[]): string => names.filter(Boolean).join(' ');

type Variants = Record<string, Record<string, StyleObject>>;
/**
 * A variant with no other keys than true and false takes a boolean: { isWide: { true: … } } is
 * chosen with isWide: true.
 */
type Choice<V extends Variants> = {
  [Name in keyof V]?: keyof V[Name] extends 'true' | 'false'
    ? boolean | undefined
    : (keyof V[Name] & (string | number)) | undefined;
};

interface RecipeDefinition<V extends Variants> {
  base?: StyleObject;
  variants?: V;
  compoundVariants?: (Choice<V> & { css: StyleObject })[];
  defaultVariants?: Choice<V>;
}

/**
 * The look of a component by its variants. Its classes have a lower priority than those of `css`, so a caller's `css`
 * wins. `recipe.raw(choice)` returns the look itself, to merge it with others.
 */
export function recipe<V extends Variants>(definition: RecipeDefinition<V>) {
  const { base, variants, compoundVariants = [], defaultVariants } = definition;
  const names = Object.keys(variants ?? {});
  const ready = new Map<string, string>();

  // Fills in the defaults. A variant with neither a choice nor a default stays undefined and adds
  // no look.
  const complete = (choice: Choice<V> = {}) =>
    Object.fromEntries(names.map((name) => [name, choice[name] ?? defaultVariants?.[name]]));

  // Merges the base, then the chosen variants in the order of their definition, then the matching
  // compounds, so the later of these win.
  function raw(choice?: Choice<V>): StyleObject {
    const chosen = complete(choice);
    // A compound ignores the variants it does not mention. The comparison is strict: a boolean
    // choice matches true, not 'true'.
    const applies = (compound: Choice<V>) =>
      names.every((name) => compound[name] === undefined || compound[name] === chosen[name]);
    return mergeStyles(
      base,
      ...names.map((name) => variants?.[name]?.[String(chosen[name])]),
      ...compoundVariants.filter(applies).map((compound) => compound.css),
    );
  }

  function classes(choice?: Choice<V>): string {
    const chosen = complete(choice);
    // Names keep the order of the definition, so equal choices give equal keys: size "m" and an
    // unset second variant give "m,undefined".
    const key = names.map((name) => String(chosen[name])).join();
    let className = ready.get(key);
    if (className === undefined) ready.set(key, (className = classFor(raw(choice), 'recipes')));
    return className;
  }

  return Object.assign(classes, { raw });
}

let animations: CSSStyleSheet | undefined;

/** Registers an animation and returns its name. */
export function keyframes(steps: Record<string, StyleObject>): string {
  // Steps go through rulesOf like any look, so token names work in them too.
  const body = Object.entries(steps)
    .map(([step, style]) => `${step}{${rulesOf(style)}}`)
    .join('');
  // The name depends only on the steps, so equal animations share it.
  const name = `k${hash(body)}`;
  if (CAN_STYLE) {
    // Adding an animation to a sheet with layers would make the browser lay out the whole page again.
    if (!animations) document.adoptedStyleSheets.push((animations = new CSSStyleSheet()));
    animations.insertRule(`@keyframes ${name}{${body}}`);
  }
  return name;
}
