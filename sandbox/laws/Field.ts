// A field is what an area brings: people who do what they do every day, and laws that nobody could argue with.
import type { Random } from '#sandbox/world/Random.ts';
import type { Salon } from './Salon.ts';
import type { Step } from './Step.ts';

/** Gives nothing if there was no occasion for it. */
export type Action = () => Promise<Step | false | null | undefined | void>;

/** The `people.ts` of an area's folder `laws`. */
export interface PeopleModule {
  /** What was set up before the first day, only for the area's own laws. */
  prepare?(salon: Salon): void | Promise<void>;
  people(salon: Salon, random: Random): People;
}
export interface People {
  actions: Record<string, Action>;
  /** How many times as often as the others something happens. */
  often?: Record<string, number>;
  /** What happens once a day, and at what time. */
  daily?: Record<string, string>;
}

export type Broken = readonly [cause: string, example: string];

/** The `laws.ts` of an area's folder `laws`. */
export interface LawsModule {
  /** The areas whose people are in this salon, too. */
  GUESTS?: readonly string[];
  laws(salon: Salon): Laws;
}

/** Each law stands under its own sentence, the worst fault first. What it yields has broken it. */
export interface Laws<Look = any, Seen extends object = any, Day extends object = any> {
  /** Sees the salon after each step. */
  look?(): Look;
  /** Works out once what several laws want to know of a step. */
  compare?(step: Step, before: Look, after: Look): Seen;
  always?: Record<string, (seen: Seen & { step: Step; before: Look; after: Look }) => Iterable<Broken>>;
  /** Asks once what several laws want to know of a day. */
  readDay?(date: string): Day | Promise<Day>;
  evenings?: Record<string, (day: Day & { date: string }) => AsyncIterable<Broken> | Iterable<Broken>>;
}

/** Infers what `look`, `compare` and `readDay` give to the laws. */
export const lawsOf = <Look = undefined, Seen extends object = object, Day extends object = object>(
  laws: Laws<Look, Seen, Day>,
): Laws => laws;
