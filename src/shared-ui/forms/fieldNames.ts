type Leaf =
  | string
  | number
  | boolean
  | bigint
  | symbol
  | null
  | undefined
  | Date
  | Blob
  | ((...args: never) => unknown);

// Limits the depth of names: for recursive types, they would never end.
type Deeper = [never, 0, 1, 2, 3];

type NamesIn<Value, Depth extends number> = Value extends Leaf
  ? never
  : Value extends readonly (infer Item)[]
    ? `${number}` | `${number}.${NamesIn<Item, Deeper[Depth]>}`
    : {
        [Key in keyof Value & string]:
          | Key
          | ([Depth] extends [0] ? never : `${Key}.${NamesIn<Value[Key], Deeper[Depth]>}`);
      }[keyof Value & string];

/**
 * The names that fields may have in a form with these values: "email", "addresses.0.city". Generic components need the
 * type argument: it can't be inferred from the name.
 */
export type FieldName<Values> = NoInfer<NamesIn<Values, 4>>;

/** The type of the value under a field's name. */
export type ValueAt<Values, Name extends string> = Values extends null | undefined
  ? never
  : Name extends keyof Values
    ? Values[Name]
    : Name extends `${infer Key}.${infer Rest}`
      ? Key extends keyof Values
        ? ValueAt<NonNullable<Values[Key]>, Rest>
        : Values extends readonly (infer Item)[]
          ? ValueAt<Item, Rest>
          : never
      : Values extends readonly (infer Item)[]
        ? Item
        : never;
