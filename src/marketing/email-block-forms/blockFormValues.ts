import {
  DEAL_FONT_SIZE_PRESETS,
  type KnownBlock,
  REFERRAL_FONT_SIZE_PRESETS,
} from '#src/marketing/email-builder/emailDocument.ts';

type Fields = Readonly<Record<string, unknown>>;

/** Some blocks have presets for sizes that belong together. */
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
  // If the sizes match no preset, none is chosen.
  return { ...fields, metaFontSize: preset?.[0] ?? '' };
}

/** The changes in the block that follow from a change in its form. */
export function toBlockChanges({ type }: KnownBlock, { metaFontSize, ...changes }: Fields): Fields {
  return { ...changes, ...PRESETS[type]?.[String(metaFontSize)] };
}
