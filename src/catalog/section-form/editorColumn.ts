/** What a full-screen editor's content stands in. */
export const EDITOR_COLUMN = {
  maxWidth: '[720px]',
  width: 'fullWidth',
  marginInline: 'auto',
  paddingBlock: '[16px 48px]',
} as const;
