/*
 * Holds an email and the state of its editing, and changes both through dispatched actions. An
 * action creator makes a plain object with a type and a payload; dispatch runs it through the
 * reducers, which build new objects and lists instead of altering the old ones, puts the result
 * into the store and then tells the emitter. Identity carries meaning here: a new `blocks` or
 * `theme` object counts as a change of the mail, while views and generation flags can change
 * unheard. Edits of a block also pass by the generation state, since undoing must not overwrite
 * words written since.
 */
import { createStore } from 'zustand/vanilla';
import { generateId } from '#src/core/values/generateId.ts';
import { findBlockById } from './blockKinds.ts';
import { ChangesEmitter } from './ChangesEmitter.ts';
import { type EmailBlock, type EmailDocument, type EmailTheme, THEME_DEFAULTS } from './emailDocument.ts';

export const EMAIL_BUILDER_VIEWS = { CONTENT: 'CONTENT', THEMES: 'THEMES', PREVIEW: 'PREVIEW' } as const;
export type EmailBuilderView = keyof typeof EMAIL_BUILDER_VIEWS;

interface Views {
  name: EmailBuilderView;
  meta?: {
    selectedBlockId?: string;
    /** The block whose settings are open. */
    editingBlockId?: string;
    /** Whether the block has just been added. */
    isNewBlock?: boolean;
  };
}

/** The changed fields of a block. `undefined` makes a field follow the theme again. */
export type BlockChanges = Readonly<Record<string, unknown>>;

interface BlockGeneration {
  isGenerating: boolean;
  /** The earlier content, for undoing. */
  contentBeforeGeneration: BlockChanges | null;
  /** HTML that is still to be shown as if somebody typed it. The block itself has it already. */
  contentToStream: string | null;
}
export const NOTHING_GENERATED: BlockGeneration = {
  isGenerating: false,
  contentBeforeGeneration: null,
  contentToStream: null,
};

export interface EmailBuilderState extends EmailDocument {
  views: Views;
  /**
   * Keyed by block id. A block without an entry counts as NOTHING_GENERATED.
   */
  contentGeneration: Readonly<Record<string, BlockGeneration | undefined>>;
}

const action = <Type extends string, Payload>(type: Type, payload: Payload) => ({ type, payload });

const blocks = {
  /** Without an index, at the end. */
  add: (payload: { block: EmailBlock; index?: number }) => action('@blocks/add', payload),
  edit: (payload: { blockId: string; block: BlockChanges }) => action('@blocks/edit', payload),
  remove: (blockId: string) => action('@blocks/remove', blockId),
  replace: (payload: { blockId: string; block: EmailBlock }) => action('@blocks/replace', payload),
  move: (payload: { blockId: string; destinationIndex: number }) => action('@blocks/move', payload),
  /** The copy appears below the original. An id in `values` tells the caller which block it is. */
  duplicate: (payload: { id: string; values?: BlockChanges }) => action('@blocks/duplicate', payload),
};

const theme = { edit: (changes: Partial<EmailTheme>) => action('@theme/edit', changes) };

const navigate = (payload: Views) => action('@views/navigate', payload);
/**
 * The timeout lets the caller dispatch the returned action first, as the search runs after the
 * current code has finished. An id that starts with a digit would be an invalid selector without
 * CSS.escape, and an id without an element scrolls nothing.
 */
const bringIntoView = (id: string) =>
  setTimeout(() => document.querySelector(`#${CSS.escape(id)}`)?.scrollIntoView({ block: 'start' }));
const views = {
  navigate,
  /** Selects a block without its settings, which cover the mail on a phone. */
  navigateToBlock({ id }: Pick<EmailBlock, 'id'>) {
    bringIntoView(id);
    return navigate({ name: 'CONTENT', meta: { selectedBlockId: id } });
  },
  /** Opens a block's settings, and brings the block into view. */
  navigateToBlockSidebar({ id }: Pick<EmailBlock, 'id'>, isNewBlock = false) {
    bringIntoView(id);
    return navigate({ name: 'CONTENT', meta: { editingBlockId: id, selectedBlockId: id, isNewBlock } });
  },
};

const contentGeneration = {
  startGenerating: (blockId: string) => action('@contentGeneration/start', blockId),
  /** The answer has come: the block takes it, and its earlier content is kept. */
  applyGenerated: (payload: { blockId: string; block: BlockChanges; contentToStream?: string }) =>
    action('@contentGeneration/apply', payload),
  finishGenerating: (blockId: string) => action('@contentGeneration/finish', blockId),
  /** No answer came. */
  failGenerating: (blockId: string) => action('@contentGeneration/fail', blockId),
  undo: (blockId: string) => action('@contentGeneration/undo', blockId),
};

export const emailBuilderActions = { blocks, contentGeneration, theme, views };

type ActionOf<Creators> = {
  [Name in keyof Creators]: Creators[Name] extends (...given: never[]) => infer Action ? Action : never;
}[keyof Creators];
type EmailBuilderAction =
  | ActionOf<typeof blocks>
  | ActionOf<typeof theme>
  | ActionOf<typeof views>
  | ActionOf<typeof contentGeneration>;

/** The same list where an index is out of range. */
export function moveItem<Item>(items: readonly Item[], from: number, to: number) {
  // findIndex gives -1 for an unknown block, which ends here too.
  if (Math.min(from, to) < 0 || Math.max(from, to) >= items.length) return items;
  // `to` is the place in the finished list, as the item is taken out first: moving a from 0 to 2
  // in abcd gives bcd, then bcad.
  return items.toSpliced(from, 1).toSpliced(to, 0, items[from]!);
}

/**
 * Later fields win, also with the value undefined, which is how a field loses its own value. The
 * result is a new list even if no block has the id.
 */
const change = (all: readonly EmailBlock[], blockId: string, changes: BlockChanges) =>
  all.map((block) => (block.id === blockId ? ({ ...block, ...changes } as EmailBlock) : block));

function reduceBlocks(all: readonly EmailBlock[], { type, payload }: ActionOf<typeof blocks>) {
  switch (type) {
    case '@blocks/add':
      return all.toSpliced(payload.index ?? all.length, 0, payload.block);
    case '@blocks/edit':
      return change(all, payload.blockId, payload.block);
    case '@blocks/remove':
      return all.filter(({ id }) => id !== payload);
    case '@blocks/replace':
      return all.map((block) => (block.id === payload.blockId ? payload.block : block));
    case '@blocks/move': {
      const from = all.findIndex(({ id }) => id === payload.blockId);
      return moveItem(all, from, payload.destinationIndex);
    }
    case '@blocks/duplicate': {
      const index = all.findIndex(({ id }) => id === payload.id);
      if (index < 0) return all;
      // The order matters: the fresh id replaces the original's, and an id in `values` replaces
      // the fresh one. Should that id be taken, the copy gets another fresh one.
      const copy = { ...all[index], id: generateId(), ...payload.values } as EmailBlock;
      const isTaken = all.some(({ id }) => id === copy.id);
      return all.toSpliced(index + 1, 0, isTaken ? { ...copy, id: generateId() } : copy);
    }
  }
}

/**
 * The block's present values for just the fields that are about to change. A field the block lacks
 * comes out as undefined, so putting the values back clears it again.
 */
const pick = (block: EmailBlock, changes: BlockChanges) =>
  Object.fromEntries(Object.keys(changes).map((key) => [key, (block as unknown as BlockChanges)[key]]));

const withoutFormatting = (text: unknown) => String(text).replaceAll(/<[^>]*>/g, '');

/** Whether other words take the place of generated ones. A new size or bold letters don't. */
function changesWords(state: EmailBuilderState, { payload }: ReturnType<typeof blocks.edit>) {
  const block = findBlockById(state.blocks, payload.blockId);
  // With nothing to undo this list is empty, so the answer is false.
  const generated = Object.keys(state.contentGeneration[payload.blockId]?.contentBeforeGeneration ?? {});
  const old = block ? pick(block, payload.block) : {};
  return generated.some(
    (field) =>
      field in payload.block && withoutFormatting(payload.block[field]) !== withoutFormatting(old[field]),
  );
}

function reduceGeneration(
  state: EmailBuilderState,
  { type, payload }: ActionOf<typeof contentGeneration>,
): EmailBuilderState {
  const blockId = typeof payload === 'string' ? payload : payload.blockId;
  const block = findBlockById(state.blocks, blockId);
  // It was removed in the meantime: nothing comes back.
  if (!block) return state;
  const known = state.contentGeneration[blockId] ?? NOTHING_GENERATED;
  // Updates the block and its generation entry in one new state. Without `changed` the list of
  // blocks stays the same object, so starting, finishing or failing isn't announced as a change of
  // the mail.
  const withGeneration = (changes: Partial<BlockGeneration>, changed?: BlockChanges) => ({
    ...state,
    blocks: changed ? change(state.blocks, blockId, changed) : state.blocks,
    contentGeneration: { ...state.contentGeneration, [blockId]: { ...known, ...changes } },
  });
  switch (type) {
    case '@contentGeneration/start':
      return withGeneration({ isGenerating: true });
    // `pick` must read the block as it was before the answer. If the content goes from A to B, A
    // is kept; a second answer C keeps B, so undoing goes back one step.
    case '@contentGeneration/apply':
      return withGeneration(
        {
          isGenerating: false,
          contentBeforeGeneration: pick(block, payload.block),
          contentToStream: payload.contentToStream ?? null,
        },
        payload.block,
      );
    case '@contentGeneration/finish':
      return withGeneration({ contentToStream: null });
    case '@contentGeneration/fail':
      return withGeneration({ isGenerating: false });
    case '@contentGeneration/undo':
      return withGeneration(NOTHING_GENERATED, known.contentBeforeGeneration ?? {});
  }
}

function reduceEmailBuilder(state: EmailBuilderState, given: EmailBuilderAction): EmailBuilderState {
  switch (given.type) {
    case '@theme/edit':
      return { ...state, theme: { ...state.theme, ...given.payload } };
    case '@views/navigate':
      // `meta` is replaced, not merged: navigating without it drops the selected and the edited
      // block.
      return { ...state, views: { name: given.payload.name, meta: given.payload.meta } };
    case '@contentGeneration/start':
    case '@contentGeneration/apply':
    case '@contentGeneration/finish':
    case '@contentGeneration/fail':
    case '@contentGeneration/undo':
      return reduceGeneration(state, given);
    default: {
      const next = reduceBlocks(state.blocks, given);
      // An unknown block to copy or a move out of range gives back the same list, and returning
      // the same state keeps dispatch from announcing anything.
      if (next === state.blocks) return state;
      if (given.type !== '@blocks/edit' || !changesWords(state, given)) return { ...state, blocks: next };
      const { contentGeneration: generation } = state;
      const { blockId } = given.payload;
      // Somebody who has continued writing would lose that by undoing.
      const known = { ...generation[blockId]!, contentBeforeGeneration: null };
      return { ...state, blocks: next, contentGeneration: { ...generation, [blockId]: known } };
    }
  }
}

/** The state of an email while somebody edits it. `ChangesEmitter` emits the store whenever the email has changed. */
export function createEmailBuilderStore(document: Partial<EmailDocument> = {}) {
  const store = createStore<EmailBuilderState>(() => ({
    blocks: document.blocks ?? [],
    theme: { ...THEME_DEFAULTS, ...document.theme },
    views: { name: 'CONTENT' },
    contentGeneration: {},
  }));
  function dispatch(given: EmailBuilderAction) {
    const before = store.getState();
    const after = reduceEmailBuilder(before, given);
    // `true` replaces the state instead of merging into it. This comes before the emitter, so a
    // handler that reads the store finds the new mail.
    store.setState(after, true);
    if (after.blocks !== before.blocks || after.theme !== before.theme)
      ChangesEmitter.getInstance().emitChanges(builder);
  }
  // Object.assign returns the store itself, so the emitter hands out the same object that the
  // caller holds.
  const builder = Object.assign(store, { dispatch });
  return builder;
}
export type EmailBuilderStore = ReturnType<typeof createEmailBuilderStore>;
