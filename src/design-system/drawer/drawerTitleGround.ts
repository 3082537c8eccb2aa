import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { colorTokenVar } from '#src/design-system/foundations/colorTokenVar.ts';
import type { DrawerViewLook } from './DrawerViewContext.ts';

type TitleGround = Pick<DrawerViewLook, 'titleBackgroundColor' | 'titleBackgroundImage' | 'variant'>;

const isBackgroundName = (color: string) => /^\w+$/.test(color);

/** For the header and the large title, which share one background. */
export function drawerTitleGround({ titleBackgroundColor, titleBackgroundImage, variant }: TitleGround) {
  const isNamed = !titleBackgroundColor || isBackgroundName(titleBackgroundColor);
  const background =
    isNamed && titleBackgroundColor
      ? colorTokenVar({ alias: `background-${titleBackgroundColor}` })
      : titleBackgroundColor;
  const hasOwnColors = !isNamed || titleBackgroundImage;
  const style: InlineStyle = {
    ...(background && { background }),
    ...(titleBackgroundImage && { backgroundImage: titleBackgroundImage }),
    ...(hasOwnColors && { color: 'var(--color-foreground-neutral)' }),
  };
  // If the background is the same in every theme, its texts and buttons must be, too.
  return { style, theme: hasOwnColors ? (variant === 'loud' ? 'dark' : 'light') : undefined };
}
