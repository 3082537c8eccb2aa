/*
 * Builds checkers that return an error for a bad property and undefined for an accepted one.
 * `momentPropType` is the optional date checker with a strict one attached as `isRequired`; both
 * use the same test for a date. `classListPropType` makes a checker from a list of allowed names.
 */
import { Temporal } from '#src/core/dates/temporal.ts';

// Checks of component properties while developing, for components that untyped code uses.
type Properties = Record<string, unknown>;
type PropertyChecker = (properties: Properties, name: string, component: string) => Error | undefined;

/**
 * Only an instance of this class passes: a text such as '2026-05-03' is refused, and so are the
 * other Temporal types.
 */
const isMoment = (value: unknown) => value instanceof Temporal.ZonedDateTime;

const refuse = (name: string, component: string, expected: string) =>
  new Error(`Invalid prop \`${name}\` supplied to \`${component}\`, expected ${expected}.`);

const optionalMoment: PropertyChecker = (properties, name, component) => {
  const value = properties[name];
  return value === undefined || value === null || isMoment(value)
    ? undefined
    : refuse(name, component, 'optional moment');
};

/**
 * A missing value is no instance either, so it needs no test of its own.
 */
const requiredMoment: PropertyChecker = (properties, name, component) =>
  isMoment(properties[name]) ? undefined : refuse(name, component, 'moment');

/** A date on the business's clock. */
export const momentPropType = Object.assign(optionalMoment, { isRequired: requiredMoment });

/** Class names, separated by blanks, of which each must be allowed. */
export function classListPropType(allowed: readonly string[]): PropertyChecker {
  return (properties, name, component) => {
    // A falsy value becomes '', which splits into one empty name. The filter skips empty names,
    // also those that blanks at either end leave behind.
    const classes = String(properties[name] || '').split(/\s+/);
    const unknown = classes.filter((className) => className && !allowed.includes(className));
    if (unknown.length === 0) return undefined;
    return new Error(
      [
        `Invalid prop '${name}' supplied to ${component}.`,
        `    Valid values: ${allowed.join(' ')}`,
        `    Unknown values: ${unknown.join(' ')}`,
      ].join('\n'),
    );
  };
}
