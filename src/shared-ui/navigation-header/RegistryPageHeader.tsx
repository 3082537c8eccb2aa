import type { ComponentProps, ComponentType } from 'react';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { NavigationHeader } from './NavigationHeader.tsx';

type HeaderProps = ComponentProps<typeof NavigationHeader>;

/** The page header that the shell has registered. Leave out the title for a page that shows its own. */
export function RegistryPageHeader({
  title,
  hideTitleOnMobile = false,
  children,
  ...rest
}: HeaderProps & { hideTitleOnMobile?: boolean }) {
  const Header = moduleRegistry.getComponent('NavigationHeader')?.component as ComponentType<HeaderProps>;
  return (
    <>
      <Header {...rest} {...(hideTitleOnMobile ? { withoutBorder: true } : { title })} />
      {children}
    </>
  );
}
