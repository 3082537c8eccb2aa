import { css } from '#src/design-system/foundations/css.ts';

/** For the element whose children are the paragraphs and lists. */
export const RICH_TEXT_CONTENT = {
  overflowWrap: 'anywhere',
  '& > :is(p, ul, ol)': { unicodeBidi: 'plaintext' },
  '& > ul': { listStyle: 'disc', paddingInlineStart: '300' },
  '& > ol': { listStyle: 'decimal', paddingInlineStart: '300' },
  '& .underline-strikethrough': { textDecoration: 'underline line-through' },
} as const;

/** A variable in a text. */
export const chipLook = css({
  paddingInline: '75',
  borderRadius: 'sm',
  background: 'background.accentFaded',
  color: 'foreground.accent',
  unicodeBidi: 'isolate',
});
