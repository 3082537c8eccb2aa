import {
  DEAL_FONT_SIZE_PRESETS,
  type KnownBlock,
  REFERRAL_FONT_SIZE_PRESETS,
} from '#src/marketing/email-builder/emailDocument.ts';

type Fields = Readonly<Record<string, unknown>>;

/** The sizes of some kinds go together. */
const PRESETS: Partial<Record<KnownBlock['type'], Readonly<Record<string, Fields>>>> = {
  deal: DEAL_FONT_SIZE_PRESETS,
  referral: REFERRAL_FONT_SIZE_PRESETS,
};

/** A block as its form shows it. */
export function toFormValues(block: KnownBlock): Fields {
  const fields = block as unknown as Fields;
  const presets = PRESETS[block.type];
  if (!presets) return fields;
  const preset = Object.entries(presets).find(([, sizes]) =>
    Object.entries(sizes).every(([name, size]) => fields[name] === size),
  );
  // Sizes of its own are none of the presets.
  return { ...fields, metaFontSize: preset?.[0] ?? '' };
}

/** What a change in the form changes in the block. */
export function toBlockChanges({ type }: KnownBlock, { metaFontSize, ...changes }: Fields): Fields {
  return { ...changes, ...PRESETS[type]?.[String(metaFontSize)] };
}
