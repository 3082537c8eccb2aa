/*
 * Checks how `joinChanges` merges two versions that started from the same `before`: `mine`, this
 * person's, and `stored`, the one saved meanwhile. A change made on one side only is kept. Where
 * both changed the same place differently, `mine` wins and the place is named in `clashes`, unless
 * `taken` asks for the stored value. The later tests add `sent`, the versions of attempts that got
 * no answer, and `isWhole`, for places that must not be split.
 */
import { expect, test } from 'vitest';
import { joinChanges } from './joinChanges.ts';

/**
 * Entries with an id are matched by it, wherever they stand in the list.
 */
const cut = { id: '1', name: 'Cut', price: 38 };
const colour = { id: '2', name: 'Colour', price: 90 };
const trim = { id: '3', name: 'Trim', price: 20 };

// The columns are the title, `before`, `mine`, `stored`, the expected result and the names of the
// clashes, none if left out. In "one field, two ways", `a` went from 1 to 2 here and to 3 there,
// so 2 stays and `a` clashes, while `b` changed only there and becomes 4. In the row about
// amounts, "10.00" is no change from "10", so the stored "20" is taken without a clash.
test.each<[string, unknown, unknown, unknown, unknown, string[]?]>([
  ['two fields', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 2, b: 3 }],
  ['the same change', { a: 1 }, { a: 2 }, { a: 2 }, { a: 2 }],
  ['one field, two ways', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 3, b: 4 }, { a: 2, b: 4 }, ['a']],
  [
    'fields within a field',
    { a: { b: 1, c: 1 } },
    { a: { b: 2, c: 1 } },
    { a: { b: 1, c: 2 } },
    { a: { b: 2, c: 2 } },
  ],
  [
    'an amount that only reads differently',
    { a: '10', b: '5' },
    { a: '10.00', b: '6.50' },
    { a: '20', b: '6.5' },
    { a: '20', b: '6.50' },
  ],
  ['ids: one away here, another away there', ['1', '2', '3'], ['1', '3'], ['1', '2'], ['1']],
  ['ids: one away, another added', ['1', '2'], ['1', '2', '3'], ['2'], ['2', '3']],
  ['ids: the same away', ['1', '2'], ['1'], ['1'], ['1']],
  [
    'entries: each has changed another one',
    [cut, colour],
    [{ ...cut, price: 40 }, colour],
    [cut, { ...colour, price: 95 }],
    [
      { ...cut, price: 40 },
      { ...colour, price: 95 },
    ],
  ],
  [
    'entries: two fields of the same one',
    [cut],
    [{ ...cut, price: 40 }],
    [{ ...cut, name: 'Haircut' }],
    [{ ...cut, name: 'Haircut', price: 40 }],
  ],
  [
    'entries: changed here, removed there',
    [cut, colour],
    [{ ...cut, price: 40 }, colour],
    [colour],
    [{ ...cut, price: 40 }, colour],
    ['0'],
  ],
  [
    'entries: removed here, changed there',
    [cut, colour],
    [colour],
    [{ ...cut, price: 40 }, colour],
    [colour],
    ['1'],
  ],
  [
    'entries: a service and a product of one id',
    [{ group: 'SERVICES', itemId: '1', rate: 50 }],
    [
      { group: 'SERVICES', itemId: '1', rate: 50 },
      { group: 'PRODUCTS', itemId: '1', rate: 5 },
    ],
    [{ group: 'SERVICES', itemId: '1', rate: 40 }],
    [
      { group: 'SERVICES', itemId: '1', rate: 40 },
      { group: 'PRODUCTS', itemId: '1', rate: 5 },
    ],
  ],
  [
    'a new order here, a new entry there',
    [cut, colour],
    [colour, cut],
    [cut, trim, colour],
    [colour, cut, trim],
  ],
  [
    'a new entry here, a new order there',
    [cut, colour],
    [cut, trim, colour],
    [colour, cut],
    [colour, cut, trim],
  ],
  ['a choice that comes as text', { a: 50 }, { a: '100' }, { a: 100 }, { a: '100' }],
  [
    'order: one moved here, another moved there',
    ['1', '2', '3', '4', '5'],
    ['5', '1', '2', '3', '4'],
    ['1', '3', '4', '2', '5'],
    ['5', '1', '3', '4', '2'],
  ],
  [
    'an amount here, its type there',
    { price: '38', priceType: 'FIXED', a: 1 },
    { price: '40', priceType: 'FIXED', a: 1 },
    { price: '38', priceType: 'FREE', a: 2 },
    { price: '40', priceType: 'FIXED', a: 2 },
    ['price'],
  ],
  [
    'entries without a name: one changed here, another added there',
    [{ city: 'Bath' }],
    [{ city: 'Wells' }],
    [{ city: 'Bath' }, { city: 'York' }],
    [{ city: 'Wells' }, { city: 'York' }],
  ],
  [
    'rows without a name: each keeps its place',
    [{ open: 9 }, { open: 9 }],
    [{ open: 9 }, { open: 10 }],
    [{ open: 8 }, { open: 9 }],
    [{ open: 8 }, { open: 10 }],
  ],
  [
    'entries without a name: the same one changed',
    [{ city: 'Bath' }],
    [{ city: 'Wells' }],
    [{ city: 'York' }],
    [{ city: 'Wells' }],
    ['0.city'],
  ],
  ['a list without keys counts as a whole', [[1], [2]], [[1], [3]], [[4], [2]], [[1], [3]], ['']],
  ['a value that was none', { a: null }, { a: { id: 1 } }, { a: null, b: 2 }, { a: { id: 1 }, b: 2 }],
])('%s', (_, before, mine, stored, joined, clashes = []) => {
  const result = joinChanges({ before, mine, stored });
  expect(result.joined).toEqual(joined);
  // A name is the path to the place: "0.city" is a field of the first entry, and an empty name
  // stands for the whole value.
  expect(result.clashes.map(({ name }) => name)).toEqual(clashes);
});

test('where the stored value is to stay, it does, and all else is joined', () => {
  const before = { name: 'Cut', price: 38, length: 60 };
  const mine = { name: 'Trim', price: 40, length: 60 };
  const stored = { name: 'Haircut', price: 42, length: 45 };
  // The price went from 38 to 40 here and to 42 there, and `taken` decides for 42. The name
  // clashes as well but isn't taken, so "Trim" stays. The length changed only there and needs no
  // decision.
  const { joined } = joinChanges({ before, mine, stored, taken: ['price'] });
  expect(joined).toEqual({ name: 'Trim', price: 42, length: 45 });
});

test('of two entries removed here and changed there, one can stay without the other', () => {
  const stored = [
    { ...cut, price: 40 },
    { ...colour, price: 95 },
  ];
  const versions = {
    before: { list: [cut, colour] },
    mine: { list: [] as object[] },
    stored: { list: stored },
  };
  // `taken` expects names as `clashes` gives them, so a first join supplies the name. Taking only
  // the second brings colour back at 95, while cut stays removed.
  const [, second] = joinChanges(versions).clashes;
  expect(joinChanges({ ...versions, taken: [second!.name] }).joined).toEqual({ list: [stored[1]] });
});

test('what an attempt without an answer has stored is this person’s own', () => {
  const before = { a: 1 };
  const sent = [{ a: 2 }];
  // The stored 2 is what this person sent, not somebody else's change, so going back to 1 causes
  // no clash.
  expect(joinChanges({ before, sent, mine: { a: 1 }, stored: { a: 2 } })).toEqual({
    joined: { a: 1 },
    clashes: [],
  });
  // Here the attempt never arrived: 2 is still a change to be made.
  expect(joinChanges({ before, sent, mine: { a: 2 }, stored: { a: 1 } })).toEqual({
    joined: { a: 2 },
    clashes: [],
  });
  // 5 is neither the start nor what was sent, so somebody else set it, and it clashes with 2.
  expect(joinChanges({ before, sent, mine: { a: 2 }, stored: { a: 5 } }).clashes).toHaveLength(1);
  // With `mine` back at the start there is no change left to defend, and 5 stays.
  expect(joinChanges({ before, sent, mine: before, stored: { a: 5 } })).toEqual({
    joined: { a: 5 },
    clashes: [],
  });
});

test('a place whose parts belong together is never put together from two versions', () => {
  const [before, mine, stored] = [
    { at: { street: 'A', city: 'Leeds' } },
    { at: { street: 'B', city: 'Leeds' } },
    { at: { street: 'A', city: 'York' } },
  ];
  const isWhole = (name: string) => name === 'at';
  // Joined field by field, this would give street B in York without any clash, an address that
  // nobody entered.
  expect(joinChanges({ before, mine, stored, isWhole }).clashes).toMatchObject([{ name: 'at' }]);
  // A whole place that changed only there is still taken over without a clash.
  expect(joinChanges({ before, mine: before, stored, isWhole })).toEqual({ joined: stored, clashes: [] });
});

test('an entry that was added by an attempt without an answer is there once, under its stored id', () => {
  // The id "new-1" isn't the stored one, and the price reads "20" instead of "20.00", so neither a
  // comparison of ids nor one of exact texts would find the entry again.
  const fresh = { ...trim, id: 'new-1', price: '20' };
  const stored = [cut, { ...trim, price: '20.00' }];
  const joinWith = (mine: unknown[]) =>
    joinChanges<unknown>({ before: [cut], sent: [[cut, fresh]], mine, stored }).joined;
  expect(joinWith([cut, fresh])).toEqual(stored);
  // A change made after the attempt moves to the stored entry, which keeps its id of 3.
  expect(joinWith([cut, { ...fresh, price: '25' }])).toEqual([cut, { ...trim, price: '25' }]);
  // Removing the entry after the attempt removes the stored one too.
  expect(joinWith([cut])).toEqual([cut]);
});

test('what was sent without an answer and then taken back is taken back, beside somebody else’s change', () => {
  const before = { a: 1, b: 1 };
  // The stored 2 in `a` matches what was sent, so it returns to 1; the 3 in `b` was never sent, so
  // it is somebody else's and stays.
  const versions = { before, sent: [{ a: 2, b: 1 }], mine: before, stored: { a: 2, b: 3 } };
  expect(joinChanges(versions)).toEqual({ joined: { a: 1, b: 3 }, clashes: [] });
});
