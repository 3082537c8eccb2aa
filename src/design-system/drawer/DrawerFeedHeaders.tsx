/*
 * Draws the coloured header of a feed in two forms, for a wide screen and for a phone, from one
 * shared component. They differ in their inline padding and in the second icon, which only the
 * phone's form offers. The background and the variant together yield a theme and inline styles for
 * the header.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { drawerTitleGround } from './drawerTitleGround.ts';

const look = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '150', paddingBlock: '200' },
  variants: { isOnPhone: { true: { paddingInline: '250' }, false: { paddingInline: '300' } } },
});
/**
 * A flex item doesn't shrink below its content by default; with a minimum of 0 a long title can
 * end in an ellipsis instead of pushing the icons out.
 */
const texts = recipe({ base: { flex: '1', minWidth: '0' } });

interface FeedHeaderOptions {
  title: ReactNode;
  description?: ReactNode;
  icon?: DesignIconComponent;
  /** The name of a background, or any CSS colour. */
  backgroundColor?: string;
  /** "loud" for light text on it. */
  variant?: 'default' | 'loud';
}
type FeedHeaderProps = Omit<HtmlProps<'header', FeedHeaderOptions>, 'children'>;

/**
 * The icons get capitalised names because JSX takes a lowercase tag for an HTML element.
 */
function FeedHeader({
  title,
  description,
  icon: ItsIcon,
  secondaryIcon: SecondaryIcon,
  backgroundColor = 'elevated',
  variant,
  isOnPhone,
  ...rest
}: FeedHeaderProps & { secondaryIcon?: DesignIconComponent; isOnPhone: boolean }) {
  // The caller's `style` is kept apart and spread last, so it wins over the styles of the ground.
  const { style, ...attributes } = getHtmlProps(rest, look({ isOnPhone }));
  const ground = drawerTitleGround({ titleBackgroundColor: backgroundColor, variant });
  return (
    <header {...attributes} data-theme={ground.theme} style={{ ...ground.style, ...style }}>
      {ItsIcon && <ItsIcon size="l" />}
      <div className={texts()}>
        <Text as="h2" font="header-xs-semibold" overflow="ellipsis">
          {title}
        </Text>
        {description && <Text>{description}</Text>}
      </div>
      {SecondaryIcon && <SecondaryIcon size="l" />}
    </header>
  );
}

/** The coloured header of a record's feed on a wide screen. */
export const ColoredFeedHeader = (props: FeedHeaderProps) => <FeedHeader {...props} isOnPhone={false} />;
ColoredFeedHeader.displayName = 'Quorvel.DesignSystem.Drawer.ColoredFeedHeader';

/** The same on a phone. */
export const ColoredFeedHeaderPhone = (props: FeedHeaderProps & { secondaryIcon?: DesignIconComponent }) => (
  <FeedHeader {...props} isOnPhone />
);
ColoredFeedHeaderPhone.displayName = 'Quorvel.DesignSystem.Drawer.ColoredFeedHeaderPhone';
