import { type ReactNode, use } from 'react';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconSize } from '#src/design-system/icon/Icon.tsx';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { ButtonSizeContext, ButtonStateContext } from './ButtonContexts.tsx';
import type { ButtonSize } from './buttonSizes.ts';

const look = recipe({
  base: { display: 'inline-flex', flexShrink: 0 },
  variants: {
    // A small mark at the end of a button sits closer to the edge than text does.
    suffixType: { default: {}, compact: { marginInlineEnd: '-50' } },
  },
  defaultVariants: { suffixType: 'default' },
});

interface ButtonAffixProps extends CommonProps {
  suffixType?: 'default' | 'compact';
  children: ReactNode;
}

/** Space for something before or after a button's label. */
export function ButtonAffix({ suffixType, children, ...rest }: ButtonAffixProps) {
  return <span {...getHtmlProps(rest, look({ suffixType }))}>{children}</span>;
}
ButtonAffix.displayName = 'Quorvel.DesignSystem.Button.Affix';

interface ButtonIconAffixProps extends CommonProps {
  icon: DesignIconComponent;
  size?: IconSize;
}

/** The small icon that shows what a press does, such as the chevron of a menu. */
export function ButtonIconAffix({ icon: ItsIcon, size = 's', ...rest }: ButtonIconAffixProps) {
  const { isLabelHidden } = use(ButtonStateContext);
  return (
    <ButtonAffix suffixType={isLabelHidden ? 'default' : 'compact'} {...rest}>
      <ItsIcon size={size} />
    </ButtonAffix>
  );
}
ButtonIconAffix.displayName = 'Quorvel.DesignSystem.Button.IconAffix';

const imageLook = lookFrom(({ size }: { size: ResponsiveValue<ButtonSize> }) =>
  responsiveStyle(size, (value) => ({ width: value === 'l' ? '300' : '250' })),
);

interface ButtonImageAffixProps extends CommonProps {
  src: ImageProps['src'];
  /** Leave it empty if the label already says it. */
  alt?: string;
}

/** A small picture, such as the sign of a payment brand, as large as an icon would be. */
export function ButtonImageAffix({ src, alt = '', ...rest }: ButtonImageAffixProps) {
  const { size } = use(ButtonSizeContext);
  return (
    <ButtonAffix {...rest}>
      <Image src={src} alt={alt} fit="contain" className={imageLook({ size })} />
    </ButtonAffix>
  );
}
ButtonImageAffix.displayName = 'Quorvel.DesignSystem.Button.ImageAffix';
