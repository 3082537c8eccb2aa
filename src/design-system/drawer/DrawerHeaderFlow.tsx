import { type ReactNode, use } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { bandStyles } from '#src/design-system/header-flow/bandStyles.ts';
import { type HeaderFlowTextProps, TextTitle } from '#src/design-system/header-flow/HeaderFlowTexts.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { DesktopAction } from './DrawerActions.tsx';
import { useDrawer } from './DrawerLayoutContext.tsx';
import { useDrawerTitleId } from './DrawerNameContext.ts';
import { drawerTitleGround } from './drawerTitleGround.ts';
import { drawerGround, DrawerViewContext } from './DrawerViewContext.ts';
import { publishHeaderHeight, scrollsAlongWhenLow } from './barHeights.ts';

const look = recipe({
  base: {
    position: 'sticky',
    zIndex: 2,
    insetBlockStart: '0',
    ...bandStyles.row,
    minHeight: '800',
    paddingBlock: '150',
    paddingInline: '[20px 8px]',
    borderBlockEnd: '1px solid transparent',
    transitionProperty: 'border-color',
    transitionDuration: 'short.s',
    tablet: { paddingInline: '[24px 12px]' },
    ...scrollsAlongWhenLow,
    '&:has(.drawer-title__content)': { tablet: { paddingBlock: '200' } },
    // A phone has no room for a large title beside several actions: they go on the first line, the title on the second.
    '&:has(.drawer-title__content):has(> :last-child > :nth-child(2))': {
      '@media (max-width: 47.99rem)': { flexWrap: 'wrap', rowGap: '50' },
    },
  },
  variants: { isLined: { true: { borderColor: 'border.neutralFaded' } } },
});
const contentLook = css(bandStyles.content, {
  // The icon of a back button lines up with the view's texts.
  '& > button:first-child': { marginInlineStart: '[-16px]' },
  '&:has(.drawer-title__content):has(+ * > :nth-child(2))': {
    // Ends where the view's texts do; the close button reaches further out.
    '@media (max-width: 47.99rem)': { order: 1, flexBasis: 'fullWidth', paddingInlineEnd: '[12px]' },
  },
});
const suffixLook = css(bandStyles.actions, {
  gap: '50',
  ':has(.drawer-title__content) + &': {
    '@media (max-width: 47.99rem)': {
      '&:has(> :nth-child(2))': { flex: '1' },
      '& > :first-child:not(:last-child)': { marginInlineEnd: 'auto' },
    },
  },
});

const titleLook = recipe({
  base: { transitionProperty: 'opacity, transform', transitionDuration: 'short.m' },
  variants: { isGone: { true: { opacity: 'transparent', transform: 'translateY(8px)' } } },
});

interface HeaderFlowOptions {
  content?: ReactNode;
  suffix?: ReactNode;
}

/** The bar at the top of a view, with the close button. */
export function DrawerHeaderFlow({ content, suffix, ...rest }: HtmlProps<'header', HeaderFlowOptions>) {
  const view = use(DrawerViewContext);
  const { backgroundColor, isScrolled, hasSticky } = view;
  const ground = css({ background: drawerGround(backgroundColor) });
  const titleGround = drawerTitleGround(view);
  const { style, ...attributes } = getHtmlProps(rest, look({ isLined: isScrolled && !hasSticky }), ground);
  return (
    <header
      // The page's own header is the only one that counts as a landmark.
      role="presentation"
      ref={publishHeaderHeight}
      {...attributes}
      data-theme={titleGround.theme}
      style={{ ...titleGround.style, ...style }}
    >
      <div className={contentLook}>{content}</div>
      <div className={suffixLook}>{suffix}</div>
    </header>
  );
}
DrawerHeaderFlow.displayName = 'Quorvel.DesignSystem.Drawer.HeaderFlow';

/** The small title. With the animation "title", it replaces the large one once that has scrolled away. */
function Title(props: HeaderFlowTextProps) {
  const { titleAnimation, isScrolled } = use(DrawerViewContext);
  const id = useDrawerTitleId();
  const standsIn = titleAnimation === 'title';
  return (
    <div className={titleLook({ isGone: standsIn && !isScrolled })} aria-hidden={standsIn}>
      <TextTitle labelAs="div" color="inherit" id={id} {...props} />
    </div>
  );
}
Title.displayName = 'Quorvel.DesignSystem.Drawer.HeaderFlow.Title';

// On a phone, the views are stacked; the close button still stays at the top.
const alwaysAtTop: StyleObject = {
  ':is(.--layout-stack, .--layout-menu) > .transition-container:not(:first-child) &': {
    '@media (max-width: 47.99rem)': {
      position: 'fixed',
      zIndex: 3,
      insetBlockStart: '[calc(12px + var(--env-safe-area-inset-top))]',
      insetInlineEnd: '100',
    },
  },
};

function Close(props: Omit<ButtonProps, 'children'>) {
  const { onClose } = useDrawer();
  const texts = useDSTexts();
  return (
    <DesktopAction
      className="drawer-close"
      css={alwaysAtTop}
      icon={CloseIcon}
      onAction={() => onClose()}
      {...props}
    >
      {texts.Modal.Dialog.close}
    </DesktopAction>
  );
}
Close.displayName = 'Quorvel.DesignSystem.Drawer.HeaderFlow.Close';

DrawerHeaderFlow.Title = Title;
DrawerHeaderFlow.Close = Close;
