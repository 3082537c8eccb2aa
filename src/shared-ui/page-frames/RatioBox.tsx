/*
 * Reserves height through a percentage of top padding, which CSS resolves against the width of the
 * containing block. The children lie in an absolutely positioned layer, so they don't add to that
 * height.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';

const frame = classOf({ position: 'relative', width: 'fullWidth' });
const inside = classOf({ position: 'absolute', inset: '0' });

type Length = string | number;

/** A box whose width is `ratio` times its height. */
export function RatioBox({
  ratio,
  maxWidth,
  maxHeight,
  children,
  ...rest
}: HtmlProps<'div', { ratio: number; maxWidth?: Length; maxHeight?: Length }>) {
  // A ratio of 2 gives 50%, half as high as wide; with a `maxHeight` of 200, the padding becomes
  // `min(200px, 50%)`.
  const height = `${100 / ratio}%`;
  const limit = typeof maxHeight === 'number' ? `${maxHeight}px` : maxHeight;
  const style = { paddingTop: limit ? `min(${limit}, ${height})` : height, maxWidth };
  return (
    <div {...getHtmlProps({ style, ...rest }, frame)}>
      <div className={inside}>{children}</div>
    </div>
  );
}
RatioBox.displayName = 'Quorvel.RatioBox';
