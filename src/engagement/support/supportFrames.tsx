/*
 * Supplies the shell of the support drawer: the outer frame, the nested views with their header,
 * and the placeholders for loading. The address is the source of truth for the nested views: one
 * is open while its path is among the drawer layers in the location, and closing it means
 * navigating back to the support's first view. No open state is kept here, so links and the
 * browser's back button work on the same footing as the buttons.
 */
import { type ComponentProps, type ReactNode, use } from 'react';
import { SUPPORT_DRAWER_PATHS, supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { matchRoutePattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/engagement/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface FrameProps extends Pick<ComponentProps<typeof Drawer>, 'layout'> {
  /** The text with which the next drawer links back to this one. */
  backLinkText?: string;
  qaType?: string;
  children: ReactNode;
}

export function PremiumSupportDrawerFrame({ backLinkText, layout, qaType, children }: FrameProps) {
  const { closeDrawer, registerDrawerBackText } = use(DrawerContext);
  // Registered on every render, so a changed text replaces the earlier one. Without a text of its
  // own the drawer falls back to "Back".
  registerDrawerBackText(backLinkText ?? __('Back'));
  return (
    <Drawer isOpen layout={layout} qaType={qaType} aria-label={__('Help and support')} onClose={closeDrawer}>
      {children}
    </Drawer>
  );
}

/**
 * Leads to the support's first view and leaves the drawer open. The arrow and the subdrawer's own
 * closing both use it.
 */
const goBack = () => returnTo(supportDrawerUrl());

interface SubdrawerProps {
  /** The address after "/drawer": "/support/phone". */
  path: string;
  title: string;
  /** Rendered only while it is open. */
  children: ReactNode;
}

/** A view below the support's first one, with an address of its own. */
export function PremiumSupportSubdrawer({ path, title, children }: SubdrawerProps) {
  // The path is compared with every layer, since an address can hold several. The test is against
  // null because a match without parameters is still a match.
  const isOpen = useLocationValue(({ pathname }) =>
    readLayers(pathname).some((layer) => matchRoutePattern(path, layer.path) !== null),
  );
  // The subdrawer itself is rendered even when closed and gets its state through isOpen. Its
  // children are unmounted on closing, so whatever they keep in local state is gone when the view
  // opens again.
  return (
    <Drawer.Subdrawer isOpen={isOpen} titleAnimation="title" onClose={goBack}>
      <Drawer.HeaderFlow
        content={
          <Flex alignItems="center" gap="100" css={{ marginInlineStart: '-100' }}>
            <Drawer.DesktopAction icon={ArrowLeftIcon} onAction={goBack}>
              {__('Back')}
            </Drawer.DesktopAction>
            <Drawer.HeaderFlow.Title label={title} />
          </Flex>
        }
        suffix={<Drawer.HeaderFlow.Close />}
      />
      <Drawer.Title>
        <Drawer.Title.Content title={title} />
      </Drawer.Title>
      {isOpen && children}
    </Drawer.Subdrawer>
  );
}

/**
 * The address of the email view, put together from the same constants as the other support paths.
 */
export const SUPPORT_EMAIL_PATH = `${SUPPORT_DRAWER_PATHS.ROOT}/${SUPPORT_DRAWER_PATHS.EMAIL_SEGMENT}`;

const centred = css({ display: 'grid', placeItems: 'center', paddingBlock: '500' });

/** Shown until it is known how support can be reached. */
export function PremiumSupportSkeleton({ spinner = false }: { spinner?: boolean }) {
  // Must stay above the early return: React needs the same hooks in the same order on each render,
  // whether or not the spinner is asked for.
  const isMobile = useIsMobile();
  if (spinner)
    return (
      <div className={centred}>
        <Spinner size="5xl" />
      </div>
    );
  // Three bars stand in for the list, 76 high on mobile and 84 elsewhere.
  return (
    <Flex direction="vertical" gap="150" css={{ paddingBlockStart: isMobile ? '200' : '0' }}>
      {[1, 2, 3].map((place) => (
        <Skeleton key={place} height={isMobile ? 76 : 84} />
      ))}
    </Flex>
  );
}

/**
 * One column of the phone placeholder: two bars, centred one above the other.
 */
const bars = css({ display: 'grid', justifyItems: 'center', gap: '100' });

/**
 * Two groups side by side that wrap when there is little room. The aria-busy tells assistive
 * technology that the content is still loading.
 */
export const PhoneSupportSkeleton = () => (
  <Flex justifyContent="center" gap="400" wrap="wrap" aria-busy>
    <div className={bars}>
      <Skeleton width={120} height={20} />
      <Skeleton width={195} height={30} />
    </div>
    <div className={bars}>
      <Skeleton width={95} height={20} />
      <Skeleton width={95} height={36} shape="rounded" />
    </div>
  </Flex>
);
