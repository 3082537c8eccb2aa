/*
 * Draws a trail of links inside a `Core` box, with the last entry marked as the current page
 * instead of linked.
 */
import type { ReactNode } from 'react';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import { Breadcrumbs as Trail } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

/**
 * The action props, such as `linkTo`, are dropped for the last entry, so a caller may pass them
 * for that page too.
 */
export interface Breadcrumb extends ActionProps {
  name: ReactNode;
}

interface BreadcrumbsProps extends Pick<CoreProps, 'padding' | 'className' | 'qaType'> {
  /** The pages from the top level down to this one. */
  breadcrumbs: Breadcrumb[];
}

export function Breadcrumbs({ breadcrumbs, ...rest }: BreadcrumbsProps) {
  const qaType = getQaId(`${rest.qaType}-item`, rest.qaType);
  // A name can be any React node, so the position serves as the key.
  return (
    <Core {...rest}>
      <Trail>
        {breadcrumbs.map(({ name, ...link }, index) => (
          <Trail.Item
            key={index}
            text={name}
            qaType={qaType}
            {...(index === breadcrumbs.length - 1 ? { isSelected: true } : link)}
          />
        ))}
      </Trail>
    </Core>
  );
}
Breadcrumbs.displayName = 'Quorvel.Breadcrumbs';
