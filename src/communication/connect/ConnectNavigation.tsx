/*
 * Supplies the parts of a sidebar's navigation: a provider, a list, links and their icons. The
 * size is set once on the provider and reaches the links and icons through a context, so they have
 * to be rendered inside it. Selection is passed to each link instead, which hands it on to its
 * icon.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';

interface Navigation {
  size: 's' | 'm';
  variant: string;
}

/**
 * Has no default, so that a part outside the provider fails at once in the hook below instead of
 * being drawn without a size.
 */
const NavigationContext = createContext<Navigation | undefined>(undefined);

function useNavigationContext() {
  const value = use(NavigationContext);
  if (!value) throw new Error('useNavigationContext must be used within NavigationContextProvider');
  return value;
}

/** What the sidebars of Connect are made of. */
export function ConnectNavigation({ size, variant, children }: Navigation & { children: ReactNode }) {
  // Keeps the same object while both values are the same, so that a new render of the sidebar
  // alone doesn't update the context's readers.
  const value = useMemo(() => ({ size, variant }), [size, variant]);
  return <NavigationContext value={value}>{children}</NavigationContext>;
}

const list = css({ display: 'grid', gap: '25' });

ConnectNavigation.List = ({ children }: { children: ReactNode }) => <ul className={list}>{children}</ul>;

ConnectNavigation.Icon = function NavigationIcon({
  icon: ItsIcon,
  isSelected,
}: {
  icon: DesignIconComponent;
  isSelected: boolean;
}) {
  const { size } = useNavigationContext();
  // Icons are one step larger than the navigation's own size: s draws an m icon, and m draws an l
  // icon.
  return <ItsIcon size={size === 's' ? 'm' : 'l'} color={isSelected ? 'onAccent' : 'neutral'} />;
};

const row = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    paddingInline: '150',
    borderRadius: 'm',
    textStyle: 'body.s.medium',
  },
  variants: {
    size: { s: { minHeight: '400' }, m: { minHeight: '500' } },
    isSelected: {
      true: { background: 'background.accent', color: 'foreground.onAccent' },
      false: { color: 'foreground.neutral', _hover: { background: 'background.transparentHover' } },
    },
  },
});

interface ItemProps {
  linkTo: string;
  isSelected: boolean;
  icon?: DesignIconComponent;
  /** Before the link is followed. */
  onAction?: () => void;
  children: ReactNode;
}

ConnectNavigation.Item = function NavigationItem({
  linkTo,
  isSelected,
  icon,
  onAction,
  children,
}: ItemProps) {
  // The icon reads the size from the same context, so row height and icon change together.
  const { size } = useNavigationContext();
  return (
    <li>
      <BaseAnchor
        linkTo={linkTo}
        onAction={onAction}
        className={row({ size, isSelected })}
        aria-current={isSelected ? 'page' : undefined}
      >
        {icon && <ConnectNavigation.Icon icon={icon} isSelected={isSelected} />}
        {children}
      </BaseAnchor>
    </li>
  );
};

// Lets custom rows read the same size, and also the variant, which the parts here don't use.
ConnectNavigation.useContext = useNavigationContext;
